/*
 * Plays whole multiple-choice rounds in a simulated scene and checks what the child hears, sees
 * and scores. A test builds its question as JSON, opens it, taps options, submits, and steps time
 * until the next turn or the end. The sounds heard in between are the main evidence, so most tests
 * compare that list in order. Clip lengths are fixed by the fixture, and the waits in the tests
 * are chosen to fall just before or after them.
 */
#include "choice-activities/multiple-choice/items/MultipleChoiceInteractiveOption.h"
#include "content/ActivityContent.h"
#include "host/animators/Animator.h"
#include "host/particles/ParticleEffect.h"
#include "host/sound/Sounds.h"
#include "presentation/characters/BaseCharacterDirector.h"
#include "reading-kit/tiles/Tile.h"
#include "templates/testing/TemplateTest.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel::MultipleChoice;
using namespace testing;
using Ombrel::Reading::TileService::Tile;
using Ombrel::Reading::TileService::TilesAnimationType;

struct MultipleChoiceTest : Ombrel::Testing::TemplateTest {
  MultipleChoiceTest() {
    Ombrel::AddActivityContent("multiple-choice", "find-the-letters");
    AddContent("spoken/labels.json", R"({"*": ["round_0", "round_1"]})");
    AddContent("spoken/Prompt.wav", SpokenFile("narrator", 2s));
    for (std::string line : {"cat", "dog"}) AddContent("spoken/" + line + ".wav", ToneFile(2s));
    for (std::string line : {"One", "Two", "Three", "Right"}) AddContent("spoken/" + line + ".wav", ToneFile(0.3s));
    // Remembers the newest clip of each source, so that Playing can name what a source is still
    // sounding.
    The<Sounds>().Began.Add([this](auto& clip, auto& source) { LastClipOf[&source] = clip.Name(); });
  }

  // The first word is the answer.
  static Json Question(const std::string& layout, Lines words, std::string_view more = "{}") {
    // The spawn order is Specific, so options stand in the order of the words and tests can check
    // their places.
    Json round = Round("MultipleChoiceRound", "MultipleChoice" + layout, R"({
      "ManipulativeType": "TextTile", "ManipulativeSpawnOrder": "Specific",
      "WrongAnswerFeedbackOneAudioAddressableKey": "One", "WrongAnswerFeedbackTwoAudioAddressableKey": "Two",
      "WrongAnswerFeedbackThreeAudioAddressableKey": "Three", "CorrectAnswerFeedbackAudioAddressableKey": "Right"})");
    round["PromptAudio"] = "Prompt";
    Json& widget = round["Widgets"][0];
    widget["CorrectAnswer"] = words.front();
    for (auto& word : words) widget["MultipleChoiceOptions"].push_back({{"AnswerValue", word}, {"DisplayText", word}});
    // Applied last, so a key in more replaces the value set above. An options array given there
    // replaces the whole one built from the words.
    widget.update(ParseJson(more));
    return round;
  }
  static Json Letters(const char* correct, const char* distractors) {
    // Correct is one comma-separated string, so "m,t" means two letters that must both be chosen,
    // not one option.
    return Question("TextSelect", {correct}, JsonText({{"Distractors", distractors}}));
  }
  static constexpr auto Pictures = R"({"ManipulativeType": 2, "MultipleChoiceOptions": [
    {"AnswerValue": "cat", "DisplayImage": "ChoiceRobot", "VoiceOverAudio": "cat"},
    {"AnswerValue": "dog", "DisplayImage": "ChoiceDino", "VoiceOverAudio": "dog"}]})";

  // Gives what is heard from the submit to the next turn, or to the end.
  Lines Hand() {
    // Drops what was heard before the submit, so that the result holds just the reaction to it.
    Ear.Take();
    Submit();
    // After the last question no turn comes back, so the end has to stop the wait as well.
    StepUntil([&] { return Ends || (!IsBlocked && IsUsable(ReplayButton())); });
    StepFor(0.1s);
    return Ear.Take();
  }
  Lines Choose(const std::string& word) {
    Child.Tap(Find("Option_" + word));
    return Hand();
  }
  void TapLetter(const std::string& letter) {
    // Letter tiles are found by their text, and each tile that shows the letter is tapped.
    for (auto& tile : The<Scenes>().FindAll<Tile>())
      if (tile->Text() == letter) Child.Tap(tile->SceneObject());
  }

  Lines Playing() {
    Lines clips;
    // The map is ordered by source address, so the order of several clips means nothing; the tests
    // expect a single one. The background music is left out.
    for (auto& [source, clip] : LastClipOf)
      if (source->IsPlaying() && clip != "node_background_music") clips.push_back(clip);
    return clips;
  }
  bool IsSelected(const std::string& word) {
    return Find<MultipleChoiceInteractiveOption>("Option_" + word)->IsSelected();
  }
  void Pause(bool isPaused) { Get<Ombrel::ApplicationEvents::PauseEvent>()->RaiseEvent(isPaused); }

  std::map<const AudioSource*, std::string> LastClipOf;
};

TEST_F(MultipleChoiceTest, FourTilesWaitForThePromptAndAllowThreeTries) {
  Lines words{"cat", "dog", "sun", "hat"};
  // The second question is needed for the checks at the end: its prompt is the last sound after
  // the right answer, and its two tiles show the full scale of 1 where four tiles shrink to 0.8.
  Open(JsonText(Settings({Question("TextText", words), Question("TextText", {"pig", "hen"})})));
  StepUntil([&] { return Ear.Heard("Prompt"); });
  for (int i = 0; i < 4; ++i) {
    EXPECT_LT(distance(Find("Option_" + words[i])->Position(), Find("Four")->Child(i)->Position()), 1e-4);
    EXPECT_FLOAT_EQ(Find("Option_" + words[i])->FindBelow("ScaleRoot")->LocalScale().x, 0.8);
  }
  // A pause and resume in the middle of the prompt must not hand over the turn early.
  Pause(true);
  Pause(false);
  // At 1.9 s the two-second prompt is still running and a tap must fail; 0.2 s later it is over
  // and taps work.
  StepFor(1.9s);
  EXPECT_THROW(Child.Tap(Find("Option_cat")), InvalidOperationException);
  StepFor(0.2s);

  // The order is the effect, the shared line, the question's own line, then the prompt again.
  EXPECT_THAT(Choose("dog"), ElementsAre("sfx_WA", "Global_WAF1_HmmThatsNotRight", "One", "Prompt"));
  EXPECT_THAT(Choose("sun"), ElementsAre("sfx_WA", "Global_WAF2_NotQuite", "Two", "Prompt"));
  EXPECT_THAT(Choose("cat"), ElementsAre("sfx_CA", "Global_CAF_Thats_right", "Right", "Prompt"));
  // Each pair is the attempt, counted from 0, and whether it was right: two misses, then a hit.
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 0), Pair(1, 0), Pair(2, 1)));
  EXPECT_FLOAT_EQ(Find("Option_pig")->FindBelow("ScaleRoot")->LocalScale().x, 1);
}

TEST_F(MultipleChoiceTest, TheChildHasTenSecondsToThinkAfterTheRepeatedQuestion) {
  Play({Question("TextText", {"cat", "dog", "sun"})});
  EXPECT_THAT(Choose("dog"), Contains("Prompt"));
  // The turn returns while the repeated prompt is still playing. Its two seconds and ten of
  // thinking make about 12 s, so 11.5 s must stay silent and one second more must bring the
  // prompt.
  StepFor(11.5s);
  EXPECT_FALSE(Ear.Heard("Prompt"));
  StepFor(1s);
  EXPECT_TRUE(Ear.Heard("Prompt"));
}

TEST_F(MultipleChoiceTest, ThreeOptionsAllowTwoTriesAndTheHintIsMarkedOutsideTheTags) {
  // The hint "ar" is chosen because it also occurs inside the word "mark" of the tag that the
  // first highlight inserts. A plain search of the marked text would hit the tag and break it.
  Play({Question("TextText", {"car", "bus", "van"},
                 R"({"PromptText": "The cat has a car.", "PromptTextHighlight": "cat", "HintTextHighlight": "ar"})")});
  auto marks = Find<Lettering>("Marks");
  EXPECT_EQ(marks->Text(), "The <mark=#FFE066FF>cat</mark> has a car.");

  Choose("bus");
  // Tapped and submitted by hand, since Choose would run past the help that is checked here.
  Child.Tap(Find("Option_van"));
  Submit();
  StepUntil([&] { return Ear.Heard("Three"); });
  EXPECT_EQ(marks->Text(), "The <mark=#FFE066FF>cat</mark> has a c<mark=#FFE066FF>ar</mark>.");
  EXPECT_TRUE(Find("Option_car")->GetBelow<Tile>()->OuterLineActive());

  WaitForTheEnd();
  // Two entries and no third: with three options the second miss is the last.
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 0), Pair(1, 0)));
}

TEST_F(MultipleChoiceTest, ATapIsIgnoredWhileTheLastOneIsActedOut) {
  Play({Question("NoVisual", {"m", "s", "l", "r"},
                 R"({"ManipulativeType": "Voxling", "WrongAnswerFeedbackTwoAudioAddressableKey": null})")});
  EXPECT_TRUE(Find("DinoMouth_Dino:seat_x4")->IsActive());
  EXPECT_FALSE(Find("DinoMouth_Dino:seat_x3")->IsActive());

  Child.Tap(Find("Option_s"));
  // This tap comes while the first option is still acting out its selection, so it must change
  // nothing.
  Child.Tap(Find("Option_l"));
  EXPECT_TRUE(IsSelected("s") && !IsSelected("l"));
  StepFor(1s);
  Choose("l");
  // A miss leaves nothing selected for the next turn.
  EXPECT_FALSE(IsSelected("s") || IsSelected("l"));

  // The key of the second line is null in this question, so "Two" is missing from the list.
  EXPECT_THAT(Choose("r"), ElementsAre("sfx_WA_Dino", "Global_WAF2_NotQuite", "sfx_WA_Dino", "Prompt"));
}

TEST_F(MultipleChoiceTest, ATileThatIsSubmittedWhileItSpeaksStillShowsThatItWasWrong) {
  Play({Question("NoVisualRoomba", {"cat"}, R"({"MultipleChoiceOptions": [
    {"AnswerValue": "cat", "DisplayText": "cat"},
    {"AnswerValue": "dog", "DisplayText": "dog", "VoiceOverAudio": "dog"}]})")});
  Child.Tap(Find("Option_dog"));
  Submit();
  // Longer than the two-second clip of the word, so the end of the speech has come and must not
  // have replaced the wrong-answer animation.
  StepFor(2.5s);
  EXPECT_EQ(Find("Option_dog")->GetBelow<Tile>()->CurrentAnimationType(), TilesAnimationType::WrongAnswer);
}

TEST_F(MultipleChoiceTest, AWrongPictureStaysMarkedThroughItsFeedbackAndOnlyTheNewestTapSpeaks) {
  Play({Question("TextArt", {"cat"}, Pictures)});
  Child.Tap(Find("Option_dog"));
  Submit();
  // Stops in the middle of the feedback, when the glow must still be on; after the turn returns
  // the selection is gone.
  StepUntil([&] { return Ear.Heard("One"); });
  EXPECT_TRUE(Find("Option_dog/Card/Pop/Glow")->Get<SpriteRenderer>()->IsEnabled());
  WaitForTurn();
  StepFor(0.2s);
  EXPECT_FALSE(IsSelected("dog"));
  EXPECT_THAT(Playing(), ElementsAre("Prompt"));

  for (std::string word : {"cat", "dog"}) {  // in one frame: the first is still loading, the second is in memory
    auto option = Find<MultipleChoiceInteractiveOption>("Option_" + word);
    option->ClickButtonEvent.Raise(option);
  }
  StepFor(0.3s);
  // Had the slower first clip started once it was loaded, "cat" would be playing too.
  EXPECT_THAT(Playing(), ElementsAre("dog"));
}

TEST_F(MultipleChoiceTest, OnlyWrongLettersDroopAndStarsFlyAroundEachRightOneWhileTheHostCheers) {
  auto host = [this] { return Find<Animator>("Host(Clone)/Nibbet")->State().Name(); };
  Play({Letters("m,t", "s")});
  // One right and one wrong letter make a wrong answer, but just the s may droop: not the chosen
  // m, nor the t that was missed.
  for (auto letter : {"m", "s"}) TapLetter(letter);
  Submit();
  StepUntil([&] { return Ear.Heard("sfx_WA"); });
  for (auto& tile : The<Scenes>().FindAll<Tile>())
    EXPECT_EQ(tile->CurrentAnimationType() == TilesAnimationType::WrongAnswer, tile->Text() == "s") << tile->Text();
  EXPECT_THAT(host(), AnyOf("Wonder", "Shrug", "Ponder"));
  EXPECT_THAT(The<Scenes>().FindAll<ParticleEffect>(), IsEmpty());

  WaitForTurn();
  // The miss cleared the selection, so m has to be tapped again.
  for (auto letter : {"m", "t"}) TapLetter(letter);
  Submit();
  StepUntil([&] { return Ear.Heard("sfx_CA"); });
  EXPECT_THAT(host(), AnyOf("Cheer", "Dance", "Flutter"));
  std::set<float> stars, letters;
  // Positions are rounded to hundredths so that tiny float differences don't matter. Equal sets
  // mean that each right letter has a star at its x and no star is elsewhere.
  for (auto& effect : The<Scenes>().FindAll<ParticleEffect>())
    stars.insert(std::round(effect->Owner().Position().x * 100));
  for (auto& tile : The<Scenes>().FindAll<Tile>())
    if (tile->Text() != "s") letters.insert(std::round(tile->Owner().Position().x * 100));
  EXPECT_EQ(stars, letters);
}

TEST_F(MultipleChoiceTest, APauseHoldsTheFeedbackAfterTheHighlight) {
  Play({Question("TextArt", {"cat"}, Pictures)});
  Child.Tap(Find("Option_cat"));
  Submit();
  Pause(true);
  // Far longer than the highlight could take, so silence here shows that the pause holds the
  // feedback back.
  StepFor(10s);
  EXPECT_FALSE(Ear.Heard("Global_CAF_Thats_right"));

  Pause(false);
  EXPECT_TRUE(IsBlocked);
  WaitForTheEnd();
  EXPECT_TRUE(Ear.Heard("Right"));
}

TEST_F(MultipleChoiceTest, APictureQuestionDoesWithoutItsPictureAndTimeline) {
  Play({Question("ArtText", {"cat", "dog"}, R"({"PromptImageKey": "Lost"})")});
  // Both errors are logged and the question is still playable.
  EXPECT_THAT(TakeLog(LogLevel::Error), SizeIs(2));

  Choose("dog");
  EXPECT_THAT(Choose("dog"), ElementsAre("sfx_WA"));
  EXPECT_EQ(Ends, 1);
}

TEST_F(MultipleChoiceTest, AnOptionWithoutAPictureDoesNotHoldUpTheRound) {
  Play({Question("TextArt", {"cat"}, R"({"ManipulativeType": "Image", "MultipleChoiceOptions": [
    {"AnswerValue": "cat", "DisplayImage": "ChoiceRobot"}, {"AnswerValue": "dog"}]})")});
  Choose("cat");
  EXPECT_EQ(Ends, 1);
}

TEST_F(MultipleChoiceTest, AQuestionThatCannotBeShownCancelsTheActivity) {
  // Five options have no layout, a named picture does not exist, and a letter question lacks its
  // Distractors. The empty first option in the second case is not the cause, as the test before
  // shows that a picture may be absent.
  std::pair<Json, const char*> cases[] = {
      {Question("TextArt", {"a", "b", "c", "d", "e"}), "No layout support for dataset with 5 manipulatives"},
      {Question("TextArt", {"a"}, R"({"MultipleChoiceOptions": [{}, {"DisplayImage": "Lost"}]})"),
       "Failed to load addressable sprite with key - <color=lime>Lost</color>."},
      {Question("TextSelect", {"b"}), "Distractors"}};
  for (auto& [question, error] : cases) {
    Open(JsonText(Settings({question})));
    WaitForTheEnd();
    EXPECT_EQ(Cancels, 1);
    EXPECT_THAT(TakeLog(LogLevel::Error), Contains(HasSubstr(error)));
  }
}

TEST_F(MultipleChoiceTest, JustTheCorrectLettersMustBeSelected) {
  Play({Letters("m,,t", "s")});
  // The empty entry between the commas makes no tile: m, t and s are left.
  EXPECT_THAT(The<Scenes>().FindAll<Tile>(), SizeIs(3));
  TapLetter("s");
  StepFor(0.4s);  // sooner it would be a second tap
  TapLetter("s");
  // The second tap took the selection back, and with nothing selected there is nothing to submit.
  EXPECT_FALSE(SubmitButton()->IsActive());

  TapLetter("m");
  // A right letter alone is still wrong while t is missing; below, both right letters with an
  // extra s are wrong too.
  EXPECT_THAT(Hand(), ElementsAre("sfx_WA", "Global_WAF1_TryAgain", "Prompt"));
  for (auto letter : {"m", "t", "s"}) TapLetter(letter);
  EXPECT_THAT(Hand(), ElementsAre("sfx_WA", "Global_WAF2_NiceTry", "Two", "Prompt"));
  for (auto letter : {"m", "t"}) TapLetter(letter);
  // The two letter sounds may come in either order, so the order is not checked.
  EXPECT_THAT(Hand(), UnorderedElementsAre("sfx_CA", "voxling_letter_m", "voxling_letter_t", "Right"));
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 0), Pair(1, 0), Pair(2, 1)));
}

TEST_F(MultipleChoiceTest, TheLastHelpOutlinesTheCorrectLetter) {
  Play({Letters("m", "s")});
  // Two misses use up the ordinary tries, so the third brings the help.
  for (int miss = 1; miss <= 2; ++miss) {
    TapLetter("s");
    Hand();
  }
  TapLetter("s");
  Submit();
  StepUntil([&] { return Ear.Heard("voxling_letter_m"); });
  for (auto& tile : The<Scenes>().FindAll<Tile>()) EXPECT_EQ(tile->OuterLineActive(), tile->Text() == "m");
}

TEST_F(MultipleChoiceTest, LettersGoOnWithoutACharacter) {
  Play({Letters("m", "s")});
  // The character is removed after the round has started, so the round finds it missing only when
  // it wants a reaction.
  Shown<Ombrel::AnimatedCharacters::Directors::BaseCharacterDirector>()->Owner().Destroy();

  for (auto letter : {"s", "m"}) {
    TapLetter(letter);
    Hand();
    // One error for each submit, whether wrong or right, and the round still goes on to its end.
    EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr("Unable to find a Character Director in scene")));
  }
  EXPECT_EQ(Ends, 1);
}

}  // namespace
