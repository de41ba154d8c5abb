/*
 * Tests the frog lesson on two levels, with lessons built as JSON by the small helpers at the top.
 * FrogAndFliesModel drives the core model directly and compares the outcomes and lines it
 * announces. FrogAndFliesScene loads the whole scene with tones for its voice lines, taps as a
 * child would, and checks what is heard, shown and reported. Many scene tests go through Play,
 * which returns at the child's turn; those that look at the start-up call Enter and wait for a
 * sign of their own.
 */
#include "choice-activities/frog-and-flies/game/ToadsnackGame.h"
#include "content/ActivityContent.h"
#include "host/testing/TestServer.h"
#include "host/testing/TestVideo.h"
#include "templates/testing/TemplateTest.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel::Toadsnack;
using namespace testing;
using Lines = HostTest::Lines;

Json Word(const std::string& text) {
  return {{"text", text},
          {"image", "PondStar"},
          {"audio", text},
          {"alt_audio", text + "_alt"},
          {"waf_main_audio", text + "_why"}};
}

// "cat" and "hat" ask for "bat".
Json Question(Lines distractors, Lines feedbackTypes = {}) {
  Json question = {{"instruction_vo", "Ask"},
                   {"unselected_inactivity_feedback_vo", "Choose"},
                   {"selected_inactivity_feedback_vo", "Confirm"},
                   {"correct_answer_feedback_vo", "Right"},
                   {"matching_words", {Word("cat"), Word("hat")}},
                   {"target_words", Json::array({Word("bat")})}};
  // An empty list adds nothing, so the member is then missing from the question instead of being
  // an empty array.
  for (auto& text : distractors) question["distractors"].push_back(Word(text));
  for (auto& type : feedbackTypes) question["wrong_answer_feedbacks"].push_back({{"waf_type", type}});
  return question;
}
Json Island(std::vector<Json> questions) { return {{"questions", questions}}; }
Json Video(const std::string& url) { return {{"video", url}}; }
std::string Lesson(std::vector<Json> rounds) {
  // The id is larger than 4294967295, so it does not fit in 32 bits.
  return JsonText({{"activity_id", 5000000123}, {"RoundData", {{"Rounds", rounds}}}});
}

// The model

struct FrogAndFliesModel : HostTest {
  void Begin(std::vector<Json> rounds) {
    Model = Make<ToadsnackCoreModel>(Lesson(rounds));
    Model->SetUpRoundOne();
    Model->OnPlayerChoseCorrectAnswer.Add([this](std::string praise) { Told = {praise}; });
    Model->OnPlayerChoseWrongAnswer.Add([this](Explanation lines) { Note("wrong", lines); });
    Model->OnPlayerChoseWrongAnswerFinal.Add([this](Explanation lines) { Note("final", lines); });
  }
  // Each outcome replaces the one before, so Told describes just the latest answer.
  void Note(const std::string& outcome, const Explanation& lines) {
    Told = {outcome};
    for (auto& line : lines)
      Told.push_back((line.IsFlyWord ? "fly " : line.IsPromptWord ? "prompt " : "") + line.VoAddress);
  }
  // Told is read as soon as the choice is confirmed, so the model has to raise its event within
  // ConfirmedChoice; a later one would leave the previous answer here.
  Lines Confirm(const std::string& word) {
    Model->ChoseAnswer(word);
    Model->ConfirmedChoice();
    return Told;
  }

  Shared<ToadsnackCoreModel> Model;
  Lines Told;
};

TEST_F(FrogAndFliesModel, EachDistractorAllowsAMissWithItsOwnExplanation) {
  constexpr auto Listen = "toad_snack_listen_vo";
  Begin({Island({Question({"dog", "sun"}, {"matching_and_distractor"}), Question({"dog"})})});

  // Two distractors allow two misses. The first uses the one feedback type given and names the
  // prompts too, the second has no type left and leaves them out, and the third is final and ends
  // with the right fly.
  EXPECT_THAT(Confirm("dog"),
              ElementsAre("wrong", Listen, "prompt cat_alt", "prompt hat_alt", "fly dog_alt", "dog_why"));
  EXPECT_THAT(Confirm("dog"), ElementsAre("wrong", Listen, "fly dog_alt", "dog_why"));
  EXPECT_THAT(Confirm("sun"), ElementsAre("final", Listen, "prompt cat_alt", "prompt hat_alt", "fly bat_alt"));

  // Misses are counted afresh for the next question, where one miss and then the right answer make
  // attempt 2.
  Model->GoToNextQuestion();
  EXPECT_EQ(Confirm("dog").front(), "wrong");
  EXPECT_THAT(Confirm("bat"), ElementsAre("Right"));
  EXPECT_EQ(Model->State.CurrentQuestionAttempt, 2);
}

TEST_F(FrogAndFliesModel, VideosHaveNoIslandAndWhatIsAskedInVainChangesNothing) {
  // The third round has a video member too, but a null one, and so counts as an island: 2 islands
  // in 3 rounds.
  Begin({Video(""), Island({Question({"dog"})}), {{"video", nullptr}, {"questions", Json::array({Question({})})}}});
  EXPECT_EQ(Model->Data.DefaultRoundCount, 2);
  EXPECT_THAT(Model->Data.ImageAddresses, ElementsAre("PondStar"));
  EXPECT_THAT(Model->Data.VoAddresses,
              UnorderedElementsAre("Ask", "Confirm", "Right", "cat", "hat", "bat", "dog", "dog_alt", "dog_why"));

  // The video comes before the first island, hence -1. The third pass asks for a round beyond the
  // last, which leaves the index at 2 and logs the first of the errors below.
  for (int island : {-1, 0, 1}) {
    EXPECT_EQ(Model->State.CurrentDefaultRoundIndex(), island);
    Model->GoToNextRound();
  }
  Model->GoToNextQuestion();
  Model->ChoseAnswer("bat");
  // Here cat is a prompt and not a fly, so it is refused, and the choice made before it stays and
  // is returned.
  EXPECT_EQ(Model->ChoseAnswer("cat"), "bat");
  EXPECT_EQ(Model->State.CurrentRoundIndex, 2);
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre("Cannot advance beyond round 2, it is the last one.",
                                                    "Cannot advance beyond question 0, it is the last one.",
                                                    "Cannot set word that is not in round to current choice."));
}

// The game, in its scene

struct FrogAndFliesScene : Ombrel::Testing::TemplateTest {
  static constexpr Duration Tick = 0.1s;

  FrogAndFliesScene() {
    Ombrel::AddActivityContent("frog-and-flies");
    for (std::string line : {"Ask", "Choose", "Confirm", "Right"}) AddContent(line + ".wav", ToneFile(0.5s));
    for (std::string word : {"cat", "hat", "bat", "dog", "sun"})
      for (auto form : {"", "_alt", "_why"}) AddContent(word + form + ".wav", ToneFile(1s));
  }

  void Enter(const std::string& lesson) {
    // Counted afresh for each lesson, since one test enters several in a row.
    Ends = Cancels = 0;
    Get<Ombrel::Shell::IKeldraActivityAnalyticsService>()->InitActivityData(std::to_string(ActivityId), "", "tests");
    ASSERT_TRUE(LoadState("Toadsnack_Scene", lesson));
  }
  void Play(std::vector<Json> rounds) {
    Enter(Lesson(rounds));
    WaitForTurn();
  }

  // In long frames. Gives the seconds that it took.
  double WaitUntil(const std::function<bool()>& condition) {
    int ticks = 0;
    // Gives up after 900 ticks of 0.1 s, which is 90 seconds, so that an event that does not come
    // fails the test instead of hanging it.
    for (; !condition(); Step(1, Tick))
      if (++ticks > 900) throw Exception("It did not happen");
    return (ticks * Tick).count();
  }
  double WaitToHear(const std::string& clip) {
    // Drops what was heard before, so that an earlier playing of the same clip does not end the
    // wait.
    Ear.Take();
    return WaitUntil([&] { return Ear.Heard(clip); });
  }
  void WaitForTurn() {
    // Reports stay in the list once made, so the first condition holds back just the first turn;
    // later turns are told by the Replay button alone.
    WaitUntil([&] { return !Reports("activity.question.start").empty() && IsOffered("Replay"); });
  }
  bool IsOffered(const char* button) { return Find(button)->IsActive(); }

  void Feed(const std::string& island, const std::string& word) {
    // The fly is looked for below its island, because two islands can each have a fly with the
    // same word.
    Child.Tap(Find(island)->FindBelow("Fly_" + word));
    Child.Tap(Find("CheckMark"));
  }
  int OpenPads(const std::string& island) {
    auto pads = Find(island)->GetAllBelow<LilyPadController>();
    return std::ranges::count_if(pads, [](auto& pad) { return pad->Owner().Find("Bloom")->LocalScale().x > 0.9f; });
  }

  TestServer Server;
};

TEST_F(FrogAndFliesScene, ASkippedTutorialAndTwoIslands) {
  auto tutorial = Server.Serve("/intro.mp4", {.Body = Files::Read(TestVideo())});
  Enter(Lesson({Video(tutorial), Island({Question({"dog"})}), Video("later"), Island({Question({"dog", "sun"})})}));
  StepUntil([&] { return !Reports("video.start").empty(); });
  StepFor(0.5s);
  Child.Tap(Find("VideoSkip"));
  WaitForTurn();
  // One distractor and the answer need 2 flies, so the low place stays unused.
  EXPECT_FALSE(Find("Island1/Flies/Low")->Child(0)->IsActive());

  Feed("Island1", "dog");
  WaitForTurn();
  EXPECT_FALSE(IsOffered("CheckMark"));
  Feed("Island1", "bat");
  WaitUntil([&] { return OpenPads("Island1") == 3; });

  WaitForTurn();
  EXPECT_NEAR(Find("Board")->LocalAngles().y, 300, 0.01);
  Feed("Island2", "bat");
  WaitUntil([&] { return OpenPads("Island2") == 3; });
  WaitToHear("toad_snack_cheer_sfx");
  WaitUntil([&] { return Find<TimelinePlayer>("Island2")->IsStopped(); });
  // The end is due 2 seconds after the island's timeline has stopped. The further second shows
  // that it comes only once.
  EXPECT_NEAR(WaitUntil([&] { return Ends > 0; }), 2, 0.25);
  StepFor(1s);

  EXPECT_EQ(Ends, 1);
  // Pairs of attempt and score: dog misses on attempt 1, bat is right on attempt 2, and the second
  // island begins again at attempt 1.
  EXPECT_THAT(Scores(), ElementsAre(Pair(1, 0), Pair(2, 1), Pair(1, 1)));
  EXPECT_THAT(Reports("video.start"), SizeIs(1));
  EXPECT_EQ(Reports("video.start").at(0).at("video_id"), "intro");
  EXPECT_EQ(Reports("video.cancel").at(0).at("cancel_reason"), "player_skip");
  // The video between the islands is neither played nor counted, so the second island is round 1
  // although it is entry 3 of the lesson, counted from 0.
  EXPECT_EQ(Reports("activity.round.start").at(1).at("round_index"), 1);
  EXPECT_THAT(Reports("activity.complete"), SizeIs(1));
}

TEST_F(FrogAndFliesScene, ALostTutorialIsPassedOver) {
  Enter(Lesson({Video(Server.Url("/lost.mp4")), Island({Question({"dog"})})}));
  StepUntil([&] { return !Reports("activity.start").empty(); });
  EXPECT_THAT(TakeLog(LogLevel::Error), SizeIs(2));
  EXPECT_THAT(Reports("video.start"), IsEmpty());
  EXPECT_FALSE(The<Scenes>().Find("VideoSkip"));
}

TEST_F(FrogAndFliesScene, ADamagedTutorialIsPassedOver) {
  Enter(Lesson({Video(Server.Serve("/damaged.mp4", {.Body = "no film"})), Island({Question({"dog"})})}));
  StepUntil([&] { return !Reports("activity.start").empty(); });
  EXPECT_THAT(TakeLog(LogLevel::Error), Not(IsEmpty()));
}

TEST_F(FrogAndFliesScene, RemindersComeAfterTenSecondsAndThenAfterThirty) {
  Play({Island({Question({"dog"}), Question({"dog", "sun"})})});
  EXPECT_NEAR(WaitToHear("Ask"), 10, 0.3);
  WaitToHear("Choose");
  WaitToHear("toad_snack_unselected_double_sfx");
  // With a fly chosen the reminder asks to confirm instead, and this wait of 30 seconds is counted
  // from the tap.
  Child.Tap(Find("Fly_bat"));
  EXPECT_NEAR(WaitToHear("Confirm"), 30, 0.3);
  WaitToHear("toad_snack_double_bounce_sfx");

  Child.Tap(Find("CheckMark"));
  WaitToHear("Ask");
  WaitToHear("toad_snack_up_sfx");
  EXPECT_FALSE(Find("Island1/Flies/Low")->Child(0)->Find("Act")->IsActive()) << "the third fly waits for its turn";
  WaitForTurn();
  EXPECT_NEAR(WaitToHear("Ask"), 10, 0.3);
}

TEST_F(FrogAndFliesScene, NoReminderCutsIntoAFeedbackThatFollowsAReplay) {
  Json question = Question({"dog"});
  question["correct_answer_feedback_vo"] = "Speech";
  // At 12 seconds this praise outlasts the 10 of the first reminder, so a timer left running by
  // the replay would be heard before it ends.
  AddContent("Speech.wav", ToneFile(12s));
  Play({Island({question})});
  Child.Tap(Find("Fly_bat"));
  WaitToHear("bat");
  Child.Tap(Find("Replay"));
  WaitToHear("hat");
  Child.Tap(Find("CheckMark"));

  WaitToHear("toad_snack_lily_pad_open_sfx");
  EXPECT_FALSE(Ear.Heard("Confirm"));
}

TEST_F(FrogAndFliesScene, AReplayRightAfterATapIsHeardOutAndAReminderFollows) {
  Play({Island({Question({"dog"})})});
  Child.Tap(Find("Fly_bat"));
  Child.Tap(Find("Replay"));
  WaitToHear("hat");
  EXPECT_FALSE(Ear.Heard("bat"));
  // The 13 seconds leave room for the reminder's 10 and for the rest of the prompt, of which hat
  // takes 1.
  EXPECT_LT(WaitToHear("Confirm"), 13);
}

TEST_F(FrogAndFliesScene, APromptThatIsCutOffShrinksAgainAndTapsCountOnlyInTheChildsTurn) {
  Enter(Lesson({Island({Question({"dog"})})}));
  WaitToHear("toad_snack_up_sfx");
  Ear.Take();
  Child.Tap(Find("Island1/Prompt1"));
  WaitForTurn();
  EXPECT_THAT(Ear.Take(), Not(Contains("cat")));

  auto thought = Find("Island1/Prompt1/Thought");
  Child.Tap(thought);
  StepFor(0.5s);
  EXPECT_GT(thought->LocalScale().x, 1.1);
  // The prompt's word lasts 1 second and is cut off after 0.5, while the thought is still
  // enlarged, so the growth has to be undone.
  Child.Tap(Find("Fly_dog"));
  StepFor(1s);
  EXPECT_FLOAT_EQ(thought->LocalScale().x, 1);
}

TEST_F(FrogAndFliesScene, AFlyHearsTheFingerThatTapsItWhateverTheOtherHandDoes) {
  Play({Island({Question({"dog"})})});
  Finger palm{*this, 1};
  palm.Press({640, 60});
  palm.MoveBy({0, 40});
  auto fly = ScriptedFinger::Uncovered(Find("Fly_bat"));
  // Pointer 1 is still down when 0 presses the fly, and 2 lands elsewhere before the same step;
  // the fly must still answer to 0.
  The<Pointers>().Press(0, fly);
  The<Pointers>().Press(2, {20, 400});
  Step();
  EXPECT_TRUE(IsOffered("CheckMark"));
}

TEST_F(FrogAndFliesScene, NothingIsReportedAfterTheChildHasLeft) {
  Play({Island({Question({"dog"})})});
  Feed("Island1", "bat");
  Child.Tap(Find("Back"));
  StepFor(1s);
  Child.Tap(Find("PopupButton Yes"));
  WaitToHear("toad_snack_cheer_sfx");
  // The game plays on to its cheer after the cancellation, and 6 more seconds give a late
  // completion time to show itself.
  Step(60, Tick);

  EXPECT_EQ(std::pair(Cancels, Ends), std::pair(1, 0));
  EXPECT_THAT(ReportTypes(), AllOf(Contains("activity.cancel"), Not(Contains("activity.round.complete")),
                                   Not(Contains("activity.complete"))));
}

TEST_F(FrogAndFliesScene, TheLastPraiseWaitsBehindTheExitPopupAndAYesIsACancellation) {
  Play({Island({Question({"dog"})})});
  Feed("Island1", "bat");
  Child.Tap(Find("Back"));
  // A minute is far longer than the praise needs, so an end that did not wait for the popup would
  // have come by now.
  StepFor(60s);
  Child.Tap(Find("PopupButton Yes"));
  StepFor(1s);

  EXPECT_EQ(std::pair(Cancels, Ends), std::pair(1, 0));
  EXPECT_THAT(Reports("activity.complete"), IsEmpty());
}

TEST_F(FrogAndFliesScene, ALessonThatCannotBePlayedIsCancelled) {
  auto with = [](const char* member, Json value) {
    Json question = Question({"dog"});
    question[member] = value;
    return Lesson({Island({question})});
  };
  // Each lesson goes with words that its error has to contain. The clip Lost has no content, a
  // distractor bat equals the answer, and three distractors with the answer ask for 4 flies.
  std::pair<std::string, const char*> cases[] = {
      {"{no lesson", ""},
      {with("instruction_vo", "Lost"), "Lost"},
      {with("target_words", Json::array()), "a target word"},
      {with("matching_words", Json::array({Word("cat")})), "2 matching words"},
      {Lesson({Island({Question({"bat"})})}), "words that differ"},
      {Lesson({Island({Question({"dog", "sun", "cat"})})}), "more flies"},
      {Lesson({Island(std::vector(7, Question({})))}), "more lily pads"},
      {Lesson(std::vector(7, Island({Question({})}))), "7 rounds"}};
  for (auto& [lesson, error] : cases) {
    Enter(lesson);
    WaitForTheEnd();
    EXPECT_EQ(Cancels, 1);
    EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr(error)));
  }
}

}  // namespace
