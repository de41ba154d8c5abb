/*
 * Checks how words are cut into units, which box a letter is sent to, which recording a spelling
 * shares, and which trigger a number leads to. The cases are small tables, and they fix the
 * behavior at the edges: short words, repeated letters, missing letters and numbers outside a row.
 */
#include "games/word-house/data/WordUnits.h"
#include "games/word-house/tiles/PhonemeMorphing.h"
#include "games/word-house/tree/ScoreTree.h"
#include "host/testing/HostTest.h"

using namespace Ombrel::Keldra::Reading::Quillfinch;

namespace {

using WordsTest = Host::Testing::HostTest;

TEST_F(WordsTest, AWordIsCutIntoThreeUnitsAndTheLastBoxTakesTheRest) {
  struct Case {
    std::string Word;
    Texts Units;
    std::string LastBox;
  };
  // The third unit and the last box differ just for "duck" and "quack", since "ck" is no double
  // letter: the unit is "c", but the box takes "ck".
  for (auto& [word, units, lastBox] : std::vector<Case>{{"ship", {"sh", "i", "p"}, "p"},
                                                        {"bell", {"b", "e", "ll"}, "ll"},
                                                        {"duck", {"d", "u", "c"}, "ck"},
                                                        {"quack", {"qu", "a", "c"}, "ck"},
                                                        {"at", {"a", "t", ""}, ""},
                                                        {"a", {"a", "", ""}, ""}}) {
    EXPECT_EQ(UnitsOf(word), units);
    EXPECT_EQ(CompletedUnitsOf(word), (Texts{units[0], units[1], lastBox}));
  }
}

TEST_F(WordsTest, AMissingLetterBelongsIntoTheBoxOfItsUnit) {
  // "T" is found in spite of its case, "dad" gives the first of two equal units, and the "k" of
  // "duck" equals no unit, so its place 3 decides.
  for (auto [word, letter, box] : {std::tuple{"ship", "i", 1},
                                   {"ship", "sh", 0},
                                   {"cat", "T", 2},
                                   {"chop", "p", 2},
                                   {"that", "t", 2},
                                   {"dad", "d", 0},
                                   {"duck", "k", 2},
                                   {"cat", "z", -1}})
    EXPECT_EQ(BoxOfLetter(letter, word), box) << word << ", " << letter;
}

TEST_F(WordsTest, LettersThatSoundAlikeShareARecording) {
  // Spellings without a recording of their own come back unchanged, as "ch" does. So does "Q",
  // although "q" becomes "ku": case matters here, unlike in BoxOfLetter.
  for (auto [letters, recording] : {std::pair{"zz", "z"},
                                    {"qu", "kw"},
                                    {"qq", "kw"},
                                    {"q", "ku"},
                                    {"x", "ks"},
                                    {"xx", "ks"},
                                    {"ch", "ch"},
                                    {"Q", "Q"}})
    EXPECT_EQ(PhonemeMorphing::MorphPhoneme(letters), recording);
}

TEST_F(WordsTest, ANumberBeyondItsRowOfTriggersStaysInThatRow) {
  // The drop triggers count from 0, so 6 gives the seventh and 7 comes round to the first, while
  // the idle triggers of the tree count from 1.
  EXPECT_EQ(GetDropTileTriggerFromInt(6), TileTrigger::DropIn7);
  EXPECT_EQ(GetDropTileTriggerFromInt(7), TileTrigger::DropIn1);
  EXPECT_EQ(GetHopOutDoorTriggerFromInt(-1), TileTrigger::HopOutDoorL);
  EXPECT_EQ(ScoreTreeView::GetIdleTreeTrigger(1), TileTrigger::TreeIdle1);
  EXPECT_EQ(ScoreTreeView::GetIdleTreeTrigger(8), TileTrigger::TreeIdle6);
}

}  // namespace
