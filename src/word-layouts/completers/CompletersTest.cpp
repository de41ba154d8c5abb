/*
 * Plays whole completer rounds from JSON the way a child would, dragging tiles, submitting and
 * letting time pass in steps. The tests then compare the clips heard, the texts shown, the scores
 * and the reports. The fixture builds the round data and finds tiles by their text. One last test
 * does without a round and sets up the view by hand.
 */
#include "content/ActivityContent.h"
#include "templates/testing/TemplateTest.h"
#include "word-layouts/completers/workspaces/WordCompleterCompoundWorkspaceController.h"
#include "word-layouts/completers/workspaces/WordCompleterWorkspaceView.h"

namespace {

using namespace Host;
using namespace testing;
using namespace Ombrel::WordLayouts::Widgets::WordCompleter;
using Host::Ref;

struct Completers : Ombrel::Testing::TemplateTest {
  Completers() { Ombrel::AddActivityContent("word-completer", "compound-words"); }

  // Every choice gets a sound named after its text in small letters, so "Set" and "set" both sound
  // as "Word_set".
  static Json ChoicesOf(const Lines& values) {
    Json choices = Json::array();
    for (auto& value : values) choices.push_back({{"Value", value}, {"Sound", "Word_" + ToLower(value)}});
    return choices;
  }

  static Json Sunset(const Lines& choices = {"set", "day"}, std::string answer = "set") {
    Json data = ParseJson(R"({"Prefix": "sun", "WordAudio": "Word_sun", "Word": "sunset", "WAFB2": "WC_Shown_sun",
                              "CompletedWordAudio": "Word_sunset", "WordMeaningPrompt": "WC_Meaning_sun"})");
    data["CorrectAnswer"] = answer;
    data["Choices"] = ChoicesOf(choices);
    // The first choice carries the feedback line, whether or not it is the right one.
    data["Choices"][0]["Feedback"] = "WC_Made_cat";
    return Round("WordCompleterRound", "WordCompleter", JsonText(data));
  }

  // The clips are those of "sunset" whatever the parts are, so tests with other words should not
  // judge by what is heard.
  static Json Compound(std::string prefix, std::string suffix, const Lines& choices, bool isPrefixPrefilled = false) {
    Json data{{"CorrectPrefix", prefix},
              {"CorrectSuffix", suffix},
              {"PrefixPrefilled", isPrefixPrefilled},
              {"WordMeaningPrompt", "Compound_Riddle_sunset"},
              {"MeaningAudio", "Compound_Meaning_sunset"},
              {"CompletedWordAudio", "Word_sunset"},
              {"Choices", ChoicesOf(choices)}};
    return Round("CompoundCompleterRound", "CompoundCompleter", JsonText(data));
  }

  // Covers the whole workspace, so tiles in the bank, tiles in slots and the merged word are all
  // found.
  std::vector<Ref<WCTileAnchor>> Anchors() { return Shown<CompleterWorkspace>()->Owner().GetAllBelow<WCTileAnchor>(); }

  Lines TileTexts() {
    Lines texts;
    for (auto& anchor : Anchors()) texts.push_back(anchor->InstancedTile()->Text());
    return texts;
  }

  // Goes by the text in the tile's data and not the shown one, so "Set" is found even while it
  // shows "set". Anchors that cannot be dragged are passed over, and of equal tiles the first is
  // taken.
  Ref<WCTileAnchor> TileOf(const std::string& text) {
    for (auto& anchor : Anchors())
      if (anchor->GetDragComponent() && anchor->TileTextData().Text == text) return anchor;
    throw Exception("There is no tile " + text);
  }

  void Put(const std::string& text, const std::string& place) {
    Child.Drag(TileOf(text), Find(place));
    // Gives the dropped tile time to settle before the test looks at the result.
    StepFor(0.5s);
  }

  void SubmitAndHear(const std::string& clip) {
    // Empties the list of heard clips, so that the next Take holds only what came after the
    // submission.
    Ear.Take();
    Submit();
    StepUntil([&] { return Ear.Heard(clip); });
  }
};

TEST_F(Completers, AWrongEndAndThenTheRightOneAreReadMergedAndScored) {
  Play({Sunset(), Sunset()});
  Put("day", "End/Slot");
  SubmitAndHear("WC_Meaning_sun");
  EXPECT_THAT(Ear.Take(), ElementsAre("Word_sun", "Word_day", "SFXTileDisappointed", "SFXIncorrectSubmit",
                                      "WC_WAF1_Global", "WC_Meaning_sun"));
  WaitForTurn();
  // The wrong tile no longer counts as an answer, so there is nothing to submit until another is
  // put in.
  EXPECT_FALSE(SubmitButton()->IsActive());

  Put("set", "End/Slot");
  SubmitAndHear("WC_Made_cat");
  EXPECT_THAT(Ear.Take(), ElementsAre("Word_sun", "Word_set", "SFXCorrectSubmit", "Word_sunset", "WC_CAF_Global",
                                      "SFXTileYay", "WC_Made_cat"));
  EXPECT_THAT(TileTexts(), UnorderedElementsAre("sunset", "day"));

  WaitForTurn();
  // Both scores belong to the first round: 0 for the miss, then 1 for the right answer. The second
  // round has started but has had no submission.
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 0), Pair(1, 1)));
  EXPECT_THAT(JsonText(Reports("activity.feedback")), ContainsRegex("hint.*correct_answer_feedback"));
  EXPECT_THAT(Reports("activity.round.start"), SizeIs(2));
}

TEST_F(Completers, ATileThatHasLeftTheSlotIsStillJudgedByWhatItWasMadeWith) {
  Play({Sunset({"Set", "day"}, "Set")});
  Put("Set", "End/Slot");
  // Dropped away from any slot, so the tile leaves the slot and its shown text turns to small
  // letters.
  Child.Drag(TileOf("Set"), Spot(640, 100));
  StepFor(0.5s);
  EXPECT_THAT(TileTexts(), Contains("set"));
  EXPECT_FALSE(SubmitButton()->IsActive());

  Put("day", "End/Slot");
  Put("Set", "End/Slot");
  // The slot holds one tile, so "Set" coming in sends "day" back to the bank.
  EXPECT_TRUE(TileOf("day")->Owner().IsWithin(*Find("Bank")));
  EXPECT_TRUE(Shown<CompleterWorkspace>()->IsCorrect());
}

TEST_F(Completers, OfMoreChoicesThanTheBankHoldsTheRightOnesAreAlwaysShown) {
  // Dealt three times, so that one lucky pick does not pass for the rule. Of 11 choices 4 are
  // shown, and both right parts must be among them.
  for (int deal = 0; deal < 3; ++deal) {
    Play({Compound("sun", "set", {"sun", "set", "day", "cup", "cake", "rain", "bow", "man", "snow", "pop", "corn"})});
    EXPECT_THAT(TileTexts(), AllOf(SizeIs(4), IsSupersetOf({"sun", "set"})));
  }
}

TEST_F(Completers, WithoutARightChoiceTheWordIsMergedAllTheSame) {
  Play({Sunset({"day", "man"})});
  Put("day", "End/Slot");
  Submit();
  WaitForTurn();
  // The second miss uses up the two tries of this round, so the answer is shown although no tile
  // carries "set".
  Put("man", "End/Slot");
  SubmitAndHear("WC_Shown_sun");
  EXPECT_THAT(TileTexts(), UnorderedElementsAre("sunset", "day", "man"));
  WaitForTheEnd();
}

TEST_F(Completers, APromptThatIsCancelledBeforeItSpeaksSaysAndOpensNothing) {
  Play({Sunset()});
  OfScene<Ombrel::Templates::GameBlockEvent>()->RaiseEvent(true);
  Ear.Take();
  CancelSource touch;
  Shown<CompleterWorkspace>()->PlayPrompt(touch).Forget();
  touch.Cancel();
  // Long enough to outlast the pause before the prompt, so silence here means that it was
  // cancelled and not merely late.
  StepFor(8s);
  EXPECT_THAT(Ear.Take(), IsEmpty());
  EXPECT_TRUE(IsBlocked);
}

TEST_F(Completers, ABlockSendsTheHeldTileHomeAndUndoesItsLook) {
  Play({Sunset()});
  auto tile = TileOf("day");
  Child.Press(tile);
  Child.MoveBy({0, 100}, 5);
  EXPECT_THAT(Ear.Take(), IsSupersetOf({"Word_day", "SFXManipulativePickup"}));
  // While a tile is held, the slot is tinted; the block below has to undo this too.
  EXPECT_NE(Find<Image>("End/Slot")->Color(), Color::White());

  OfScene<Ombrel::Templates::GameBlockEvent>()->RaiseEvent(true);
  StepFor(0.5s);
  EXPECT_EQ(Find<Image>("End/Slot")->Color(), Color::White());
  EXPECT_EQ(tile->InstancedTile()->CurrentAnimationType(), Ombrel::WordLayouts::TilesAnimationType::Idle);
  EXPECT_TRUE(tile->Owner().IsWithin(*Find("Bank")));
}

TEST_F(Completers, APrefilledPartCountsAsPresentAndTakesNoDrop) {
  Play({Compound("sun", "set", {"sun", "set", "day"}, true)});
  Put("day", "Beginning/Slot");
  // The drop on the given beginning was refused and the end is still empty. With "set" in place
  // the word is complete, and the first try scores 1.
  EXPECT_FALSE(SubmitButton()->IsActive());
  Put("set", "End/Slot");
  Submit();
  WaitForTheEnd();
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 1)));
}

TEST_F(Completers, EqualPartsAreShownWithATileEachAndASpareOneStaysInTheBank) {
  Play({Compound("no", "no", {"no", "no", "no", "day"})});
  Await(Shown<CompleterWorkspace>()->ShowCorrectAnswer());
  EXPECT_TRUE(Shown<CompleterWorkspace>()->IsCorrect());
  // Of the 4 tiles two went into the slots, which leaves the third "no" and "day".
  EXPECT_THAT(Find("Bank")->GetAllBelow<WCTileAnchor>(), SizeIs(2));
}

TEST_F(Completers, TheViewShowsTheGivenPartAndAsManyContainersAsAreAskedFor) {
  auto root = SceneObject::Create("View");
  auto carrier = [&] { return SceneObject::Create("Place", root)->Add<Ombrel::WordLayouts::RefCarrier>(); };
  auto view = root->Add<WordCompleterWorkspaceView>();
  view->AnswerContainers = {carrier(), carrier(), carrier()};
  view->PrefixNonInteractive = carrier();
  view->SuffixNonInteractive = carrier();

  view->Init(true);
  view->SetContainersAvailable(2);
  // Five carriers exist, but only those shown are found: two of the three containers and the given
  // end, without the given beginning.
  EXPECT_THAT(root->GetAllBelow<Ombrel::WordLayouts::RefCarrier>(),
              ElementsAre(view->AnswerContainers[0], view->AnswerContainers[1], view->SuffixNonInteractive));
}

}  // namespace
