/*
 * Plays word family activities from start to end in the template harness, and checks what is
 * heard, shown and scored. Family makes the content of a round, AskedWord and Onset find the tile
 * to drag, and Drop answers with it. Tray lists the words built so far, which shows how far a
 * round has come.
 */
#include "content/ActivityContent.h"
#include "templates/testing/TemplateTest.h"
#include "word-layouts/word-family/WordFamilyWorkspaceController.h"

namespace {

using namespace Host;
using namespace testing;
using namespace Ombrel::WordLayouts::Widgets::WordFamily;
using Host::Ref;

struct WordFamily : Ombrel::Testing::TemplateTest {
  WordFamily() { Ombrel::AddActivityContent("word-family", "first-families"); }

  static Json Family(const Lines& words) {
    Json data{{"RimeTileLabel", "at"}, {"RimeTileVO", "Rime_at"}, {"NarratorRimeTileVO", "Rime_at"}};
    // The fragment is named after the first letter alone, so "cat" gives "Phoneme_c". Words passed
    // in should have an onset of one letter.
    for (auto& word : words)
      data["WordFamilyTiles"].push_back({{"Label", word},
                                         {"TileFragmentVO", "Phoneme_" + word.substr(0, 1)},
                                         {"WordVO", "Word_" + word},
                                         {"WordVONarrator", "WordSlow_" + word}});
    return Round("WordFamilyRound", "WordFamily", JsonText(data));
  }

  // Cuts off the five characters of "Word_", so "Word_cat" becomes "cat".
  std::string AskedWord() { return Shown<WordFamilyWorkspaceController>()->CurrentCATileAudio().substr(5); }

  Ref<SceneObject> Onset(bool isRight) {
    // While "cat" is asked for, "c" is the right onset, and the first other one serves as the
    // wrong one. A family of one word has no wrong onset and ends in the exception.
    for (auto& onset : Find("Onsets")->GetAllBelow<Tile::WordFamilyTileInfo>())
      if ((onset->Label + "at" == AskedWord()) == isRight) return onset->Owner();
    throw Exception("No such onset is left");
  }

  void Drop(bool isRight) {
    Child.Drag(Onset(isRight), Find("Zone"));
    // Input is blocked once the drop has been taken as an answer, so callers go on in the middle
    // of the feedback.
    StepUntil([&] { return IsBlocked; });
  }

  Lines Tray() {
    Lines words;
    for (auto& word : Find("Windows")->GetAllBelow<Tile::WordFamilyCATileInfo>()) words.push_back(word->Label);
    return words;
  }
};

TEST_F(WordFamily, AnOnsetIsAWordWithoutAsManyLettersAsTheRimeHas) {
  auto onsetOf = [](std::string word, std::string rime) {
    // The placeholder answer "x" shows that SetupAnswers wrote the result, even where that result
    // is empty.
    WordFamilyWorkspaceData data{.RimeTileLabel = rime, .WordFamilyTiles = {{.Label = word, .Answer = "x"}}};
    WordFamilyViewSetup::SetupAnswers(data);
    return data.WordFamilyTiles[0].Answer;
  };
  EXPECT_EQ(onsetOf("flat", "at"), "fl");
  // The lengths alone decide: "flag" loses two letters although it does not end in "at".
  EXPECT_EQ(onsetOf("flag", "at"), "fl");
  EXPECT_EQ(onsetOf("at", "at"), "");
  EXPECT_EQ(onsetOf("bär", "är"), "b");
  EXPECT_THROW(onsetOf("a", "at"), FormatException);
  EXPECT_THROW(onsetOf("cat", ""), FormatException);
}

TEST_F(WordFamily, TheLastWordIsBuiltAndTheFamilyIsReadAndCelebrated) {
  Play({Family({"cat"})});
  Drop(true);
  Ear.Take();
  StepUntil([&] { return Find("Confetti")->IsActive(); });
  // The only word is also the last one, so the feedback runs on into the reading of the family.
  // That is why the submit sound and "Word_cat" are heard twice.
  EXPECT_THAT(Ear.Take(), ElementsAre("Phoneme_c", "Rime_at", "WordFamiliesBuilder_tileJoin_sfx", "Word_cat",
                                      "SFXCorrectSubmit", "SFXCorrectSubmit", "WordFamiliesBuilder_WAF3_Dataset_2a",
                                      "Rime_at", "WordFamiliesBuilder_WAF3_Dataset_2c", "Word_cat"));
  EXPECT_EQ(Find<Label>("Banner")->Text(), "-at");
  EXPECT_NEAR(Find<Label>("Banner")->Color().A, 1, 0.02);
  WaitForTheEnd();
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 1)));
}

TEST_F(WordFamily, TheThreeTriesAreThoseOfTheWholeFamily) {
  Play({Family({"cat", "hat", "mat"})});
  auto first = AskedWord();
  // Two of the three tries are used up on different words, with a right answer between them that
  // does not give any back.
  for (bool isRight : {false, true, false}) {
    Drop(isRight);
    WaitForTurn();
  }
  EXPECT_THAT(Tray(), ElementsAre(first));

  auto second = AskedWord();
  // This is the third wrong answer. The two words left now build themselves, and the tray grows
  // from one to three.
  Drop(false);
  StepUntil([&] { return Tray().size() == 3; });
  EXPECT_THAT(Tray(), ElementsAre(first, second, _));
  WaitForTheEnd();
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 0), Pair(1, 0), Pair(2, 0)));
}

TEST_F(WordFamily, ADropDuringTheQuestionEndsItAndKeepsTheReplayButtonOff) {
  Play({Family({"cat", "hat", "mat"})});
  Drop(true);
  StepUntil([&] { return !IsBlocked; });
  // Puts the next drop into the middle of the question for the second word.
  StepFor(0.3s);
  Drop(true);
  Ear.Take();
  // Stops at whichever comes first. If the replay button came back before the second word was
  // built, the tray would still hold one word and the next check would fail.
  StepUntil([&] { return IsUsable(ReplayButton()) || Tray().size() == 2; });
  EXPECT_THAT(Tray(), SizeIs(2));
  EXPECT_THAT(Ear.Take(), Not(Contains(StartsWith("WordSlow_"))));
}

TEST_F(WordFamily, AnOnsetHeldOverTheZoneIsNoAnswerAndSurvivesAPause) {
  Play({Family({"cat", "hat"})});
  Child.Press(Onset(true));
  Child.MoveTo(Find("Zone"));
  StepFor(1s);
  EXPECT_FALSE(IsBlocked);
  EXPECT_FALSE(IsUsable(ReplayButton()));

  auto pause = OfScene<Ombrel::ActivityFramework::ActivityEvents>()->PauseEvent;
  pause->RaiseEvent(true);
  // The onset is let go during the pause. The right drop further down must still build its word.
  Child.Release();
  pause->RaiseEvent(false);
  StepFor(1s);
  WaitForTurn();
  Drop(true);
  WaitForTurn();
  EXPECT_THAT(Tray(), SizeIs(1));
}

TEST_F(WordFamily, MoreWordsThanSlotsCancelTheActivity) {
  // Seven words, one more than there is room for.
  Open(JsonText(Settings({Family({"cat", "hat", "mat", "bat", "rat", "sat", "pat"})})));
  WaitForTheEnd();
  EXPECT_EQ(Cancels, 1);
  EXPECT_THAT(TakeLog(LogLevel::Error), Contains(HasSubstr("room for 6 words")));
}

}  // namespace
