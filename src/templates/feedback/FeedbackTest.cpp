/*
 * Plays rounds with scripted feedback data and checks what is heard, shown and logged after wrong
 * and right answers. Begin starts a round and clears what it has said and logged so far, Miss
 * stands for one wrong answer, and Ear, TakeLog and the scene then show the result. Timelines are
 * added under folders for a round and an attempt, and must be there before the feedback that looks
 * for them.
 */
#include "host/animators/Animator.h"
#include "host/testing/Pictures.h"
#include "host/ui/RectTransform.h"
#include "templates/feedback/CAFeedbackService.h"
#include "templates/feedback/IWAFeedbackService.h"
#include "templates/feedback/LearningBubbleOverlay.h"
#include "templates/testing/TemplateTest.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel::Templates;
using namespace testing;
using enum WAFActionType;

struct Feedback : Ombrel::Testing::TemplateTest {
  Feedback() {
    // The two WAF lines carry an attempt and a problem in their keys. Only these two pairs exist,
    // so any other pair has to fall back.
    for (auto line : {"First", "Second", "WAF1_VO_lo7", "WAF2_VO_pi9"})
      AddContent(Format("{0}.wav", line), ToneFile(0.3s));
  }

  void Begin(const char* members = R"({"LO_ID": "lo7"})") {
    Json round = Round("ScriptedRound");
    // The members overwrite those of the scripted round, so a test names only what matters to it.
    round.update(ParseJson(members));
    Play({round});
    Ear.Take();
    TakeLog();
  }

  static Json Items(const std::string& items) {
    return ParseJson(R"({"WAFContainer": [{"dataArray": [{"waf": [)" + items + "]}]}]}");
  }
  Task<WAFActionType> Miss(const Json& data, int attempt) {
    // The attempt goes in twice: PlayWAF picks the item by its argument, while the timeline
    // service takes its label from RetryCount.
    OfScene<IRuntimeDataService>()->RuntimeData()->RetryCount = attempt;
    return OfScene<IWAFeedbackService>()->PlayWAF(data, attempt, /*skipHostAnimation=*/true);
  }

  // It shows a word, and is complete after a second.
  void AddTimeline(const std::string& folder, const std::string& word) {
    // The player doesn't start by itself, so the completing signal at one second counts from when
    // the overlay service plays it.
    constexpr auto timeline = R"({"name": "WORD", "components": [
      {"type": "Host.Label", "fontSize": 140, "text": "WORD"},
      {"type": "Host.TimelinePlayer", "autoPlay": false, "timeline": {"tracks": [{"markers": [[1, "OnCompleteSignal"]]}]}},
      {"type": "Ombrel.TimelineSignals.OnCompleteSignalHandler"}]})";
    AddContent(folder + "/TimelineObject.template.json", Replace(timeline, "WORD", word));
    AddContent(folder + "/RehydratedData.json", "{}");
  }

  std::string ReactionOf(Task<> feedback) {
    // Far enough in for the reaction to have begun. Awaiting the rest matters as well, since the
    // animator moves on to its next sequence only when this one has ended.
    StepFor(0.2s);
    std::string state = Find<Animator>("Host(Clone)/Nibbet")->State().Name();
    Await(feedback);
    return state;
  }
};

TEST_F(Feedback, EachWrongAnswerTakesTheNextItemOverAllContainersAndTheLastEndsTheRound) {
  Begin();
  // Empty and null entries don't count, so the three items are numbered 1 to 3 across the
  // containers. The type "4" is a number written as a string, and its item speaks a line of its
  // own.
  Json data = ParseJson(R"({"WAFContainer": [
    {"dataArray": [{"waf": [{"WAFType": "DatasetVO", "WAFVO": "First"}]}, null, {}]}, null,
    {"dataArray": [{"waf": [{"WAFType": "GlobalVO"}, {"WAFType": "4", "WAFVO": "Second"}]}]}]})");

  auto first = Miss(data, 1);
  // The tone lasts 0.3 seconds, so after 0.2 the feedback must still be waiting for it.
  StepFor(0.2s);
  EXPECT_FALSE(first.IsDone()) << "the line is still being said";
  EXPECT_EQ(Await(first), RetryRound);
  EXPECT_EQ(Await(Miss(data, 2)), RetryRound);
  EXPECT_EQ(Await(Miss(data, 3)), NextRound);
  EXPECT_THAT(Ear.Take(), ElementsAre("First", "GenericWA_VO", "Second"));
}

TEST_F(Feedback, AMissingLineFallsBackOnThatOfTheProblemAndThenOnTheGenericOne) {
  // The first item names a line that doesn't exist and the second names none; both take the same
  // way back.
  Json data = Items(R"({"WAFType": "DatasetVO", "WAFVO": "Lost"}, {"WAFType": "DatasetVO"})");
  Begin(R"({"LO_ID": "lo7"})");
  for (int attempt : {1, 2}) Await(Miss(data, attempt));
  // Attempt 1 finds WAF1_VO_lo7. There is no WAF2_VO_lo7, so attempt 2 gets the generic line.
  EXPECT_THAT(Ear.Take(), ElementsAre("WAF1_VO_lo7", "GenericWA_VO"));

  Begin(R"({"LO_ID": "lo7", "PI_ID": "pi9"})");
  for (int attempt : {1, 2}) Await(Miss(data, attempt));
  // PI_ID takes precedence over LO_ID: attempt 1 looks for WAF1_VO_pi9 and goes straight to the
  // generic line, although WAF1_VO_lo7 exists.
  EXPECT_THAT(Ear.Take(), ElementsAre("GenericWA_VO", "WAF2_VO_pi9"));
}

TEST_F(Feedback, AnUnknownItemIsSilentAndUnreadableDataEndsTheRound) {
  Begin();
  // The empty item added behind each one keeps it from being the last, which would end the round.
  for (std::string item : {R"({"WAFType": "globalvo"})", "{}", R"({"WAFType": "ProblemTypeVO"})"})
    EXPECT_EQ(Await(Miss(Items(item + ", {}"), 1)), RetryRound) << item;
  EXPECT_EQ(Await(Miss(Json::object(), 1)), NextRound);
  EXPECT_THAT(TakeLog(LogLevel::Warning), IsEmpty());

  // In the last two cases the attempt asks for the good first item, yet the bad second one spoils
  // the whole data.
  std::pair<Json, const char*> unreadable[] = {
      {Json(), "no feedback"},
      {Items(R"({"WAFType": "GlobalVO"}, null)"), "waf[1]"},
      {Items(R"({"WAFType": "GlobalVO"}, {"WAFType": 6})"), "WAFType 6 Not Defined"}};
  for (auto& [data, reason] : unreadable) {
    EXPECT_EQ(Await(Miss(data, 1)), NextRound);
    EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(AllOf(HasSubstr("WAF Data string failed"), HasSubstr(reason))));
  }
  EXPECT_THAT(Ear.Take(), IsEmpty());
}

TEST_F(Feedback, TheHostGoesRoundItsReactionsInOneOrder) {
  Begin();
  Lines wrong, right;
  // One more than the three sequences in the pool, so the fourth reaction must be the first again.
  // The order is random, hence the unordered comparison below.
  for (int i = 0; i < 4; ++i) wrong.push_back(ReactionOf(OfScene<IWAFeedbackService>()->PlayWAF(Items("{}"), 1)));
  for (int i = 0; i < 3; ++i) right.push_back(ReactionOf(OfScene<ICAFeedbackService>()->PlayFeedback(Json::object())));

  EXPECT_THAT(wrong, UnorderedElementsAre("Wonder", "Shrug", "Ponder", wrong[0]));
  EXPECT_EQ(wrong[3], wrong[0]);
  EXPECT_THAT(right, UnorderedElementsAre("Cheer", "Dance", "Flutter"));
}

TEST_F(Feedback, TheTimelineOfThisRoundAndAttemptTeachesInABubbleWhileTheButtonsAreBlocked) {
  AddTimeline("@round_0/@wa_1", "cat");
  AddTimeline("@round_0/@wa_2", "ship");
  AddTimeline("@round_1/@wa_2", "dog");
  Begin();
  // Round 0 and attempt 2 lead to "ship". The item's own key says "cat", which shows that the
  // labels decide and not the key.
  auto feedback = Miss(Items(R"({}, {"WAFType": "DatasetAnimation", "AddressableKey": "cat"})"), 2);
  StepUntil([&] { return Shown<LearningBubbleOverlay>() != nullptr; });
  // HideOverlay returns at once here because the intro is still running and the bubble doesn't
  // count as shown yet.
  EXPECT_TRUE(Shown<LearningBubbleOverlay>()->HideOverlay().IsDone()) << "not during its intro";
  StepFor(1s);
  SavePicture("Feedback-Bubble");
  auto timeline = Find("LearningBubble(Clone)/Bubble/Timeline/ship(Clone)");
  EXPECT_TRUE(timeline->IsActiveInHierarchy());
  // The label has taken on the size of its parent in the bubble.
  EXPECT_EQ(timeline->Get<RectTransform>()->Size(), Vector2(820, 480));
  EXPECT_FALSE(IsUsable(BackButton()));

  // The signal comes after one second and TimeToLook adds two. Part of those three seconds has
  // already passed in the StepFor above.
  EXPECT_NEAR(StepUntil([&] { return !timeline; }), 150, 4);
  // The timeline goes before the bubble's outro, which the feedback still has to wait for.
  EXPECT_FALSE(feedback.IsDone());
  EXPECT_EQ(Await(feedback), NextRound);
  EXPECT_FALSE(Shown<LearningBubbleOverlay>());
  EXPECT_TRUE(IsUsable(BackButton()));
}

TEST_F(Feedback, ATimelineThatCanNotBeShownLeavesNeitherBubbleNorBlock) {
  // This object has no rectangle, so it fails only when it is put into the bubble, at which point
  // both objects already exist and have to be cleared away.
  AddContent("@round_0/@wa_2/TimelineObject.template.json",
             R"({"name": "Flat", "components": [{"type": "Host.TimelinePlayer", "timeline": {"length": 1}}]})");
  AddContent("@round_0/@wa_2/RehydratedData.json", "{}");
  Begin();
  // Attempt 1 has no timeline added for it, and attempt 2 has the unfit one. Three items keep both
  // attempts from ending the round.
  for (int attempt : {1, 2}) {
    EXPECT_EQ(Await(Miss(Items(R"({"WAFType": "ProblemType"}, {"WAFType": "ProblemType"}, {})"), attempt)), RetryRound);
    EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr("Error from PlayWAF_ProblemType")));
    EXPECT_FALSE(Shown<LearningBubbleOverlay>() || The<Scenes>().Find("Flat(Clone)"));
    EXPECT_TRUE(IsUsable(BackButton()));
  }
}

TEST_F(Feedback, ATeachingTimelineEndsQuietlyWithItsScene) {
  AddTimeline("@round_0/@wa_1", "cat");
  Begin();
  auto feedback = Miss(Items(R"({"WAFType": "ProblemType"})"), 1);
  // Gives the bubble time to appear, so that the scene goes in the middle of the teaching.
  StepFor(1s);
  OpenScene(R"({"objects": []})");
  EXPECT_THROW(Await(feedback), OperationCancelledException);
}

TEST_F(Feedback, TheRightAnswerPlaysOnlyItsFirstItemAndHasNoFallback) {
  Begin();
  auto service = OfScene<ICAFeedbackService>();
  auto play = [&](const std::string& caf1) { Await(service->PlayFeedback(ParseJson(R"({"caf1": )" + caf1 + "}"))); };

  // Kinds are matched here whatever their case, unlike "globalvo" for a wrong answer. The second
  // item is never reached.
  play(R"([{"CAFType": "datasetvo", "CAFVO": "First"}, {"CAFType": "DatasetVO", "CAFVO": "Second"}])");
  // GlobalVOs is still empty, so this says nothing and isn't an error.
  play(R"([{"CAFType": "GlobalVO"}])");
  // A line that can't be loaded fails the call itself; only unreadable data is caught and logged.
  EXPECT_THROW(play(R"([{"CAFType": "DatasetVO", "CAFVO": "Lost"}])"), Exception);
  EXPECT_THAT(Ear.Take(), ElementsAre("First"));
  dynamic_cast<CAFeedbackService&>(*service).GlobalVOs = {"Second"};
  // "2" is the number of GlobalVO as a string. The bare number 2 is refused in the table below.
  play(R"([{"CAFType": "2"}])");
  EXPECT_THAT(Ear.Take(), ElementsAre("Second"));

  std::pair<const char*, const char*> unreadable[] = {{"[]", "Empty array"},
                                                      {R"([{"CAFType": 2}])", "Use a string"},
                                                      {R"([{"CAFType": "7"}])", "no mapping"},
                                                      {R"({"CAFType": "GlobalVO"})", "must be a list"}};
  for (auto [caf1, reason] : unreadable) {
    play(caf1);
    EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr(reason)));
  }
  EXPECT_THAT(Ear.Take(), IsEmpty());
}

TEST_F(Feedback, EffectsAreThoseOfTheThemeAndWaitSwitchedOffAtTheirAnchor) {
  // The template's own position and scale are set so that the test can see them being reset.
  AddContent("@meadow/@VFX/@correctAnswer/Stars.template.json",
             R"({"name": "Stars", "position": [5, 5, 0], "scale": 3})");
  AddContent("@space/@VFX/@correctAnswer/Comet.template.json", "{}");
  Begin();
  auto anchor = Spawn(R"({"position": [1, 2, 0]})");
  Await(OfScene<IWAFeedbackService>()->ConfigureVFXAnchor(anchor));
  OfScene<IWAFeedbackService>()->PlayVFX();
  // Nothing is tagged for wrong answers: one warning for the search, one for each of the two
  // labels, and one from PlayVFX, which has nothing to fire.
  EXPECT_THAT(TakeLog(LogLevel::Warning), ElementsAre(HasSubstr("resources not found"), EndsWith(": incorrectAnswer"),
                                                      EndsWith(": VFX"), HasSubstr("VFX Unavailable")));

  Await(OfScene<ICAFeedbackService>()->ConfigureVFXAnchor(anchor));
  // One child means that the effect of the other theme was left out.
  ASSERT_EQ(anchor->ChildCount(), 1);
  auto stars = anchor->Child(0);
  EXPECT_FALSE(stars->IsActive());
  EXPECT_EQ(stars->Position(), Vector3(1, 2, 0));
  EXPECT_EQ(stars->LocalScale(), Vector3(1));
  OfScene<ICAFeedbackService>()->PlayVFX();
  EXPECT_TRUE(stars->IsActive());
}

}  // namespace
