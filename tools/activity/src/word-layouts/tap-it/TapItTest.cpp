/*
 * Plays two identical rounds, with cat as the answer and hat and cut as the wrong words, and
 * checks the sounds, scores, log and reports that the taps lead to.
 */
#include "content/ActivityContent.h"
#include "templates/testing/TemplateTest.h"

namespace {
using namespace Host;
using namespace testing;

struct TapIt : Ombrel::Testing::TemplateTest {
  TapIt() {
    Ombrel::AddActivityContent("tap-it", "tap-it");
    Json round = Round("TapItRound", "TapIt", R"({"Answer": "cat", "Others": ["hat", "cut"],
      "AudioAddressableKey": "Word_cat", "SlowAudioAddressableKey": "WordSlow_cat"})");
    Play({round, round});
    // Drops what was heard during the start, so that a test's first Take holds only what its own
    // tap caused.
    Ear.Take();
  }
};

TEST_F(TapIt, AWrongWordIsTriedAgainAndTheRightOneEndsTheRound) {
  Child.Tap(Find("hat"));
  WaitForTurn();
  EXPECT_THAT(Ear.Take(), ElementsAre("SFXIncorrectSubmit", "TapIt_TryAgain"));

  Child.Tap(Find("cat"));
  WaitForTurn();
  EXPECT_THAT(Ear.Take(), IsSupersetOf({"SFXCorrectSubmit", "TapIt_Right", "Word_cat"}));

  Child.Tap(Find("cat"));
  WaitForTheEnd();
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 0), Pair(1, 1), Pair(0, 1)));
  EXPECT_THAT(TakeLog(LogLevel::Warning), IsEmpty());
}

TEST_F(TapIt, TheWordIsSaidSlowlyAfterTheSecondMissAndShownAfterTheThird) {
  for (auto help : {"TapIt_TryAgain", "WordSlow_cat", "Word_cat"}) {
    Child.Tap(Find("cut"));
    WaitForTurn();
    EXPECT_THAT(Ear.Take(), Contains(help));
  }
  // The third miss ends the first round, so the second has started too.
  EXPECT_THAT(Reports("activity.round.start"), SizeIs(2));
}

}  // namespace
