/*
 * Plays a line of 1 s through the promise and routine forms of the sounds, and compares when it is
 * heard and when the whole ends with the sum of line and delays. Failing, cancelled and stopped
 * sounds are told apart by what still happens after them.
 */
#include "games/common/sound/GameSounds.h"

#include "games/common/Bindings.h"
#include "legacy/game-kit/testing/SpeakingGameTest.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Games::Common;
using testing::ElementsAre, testing::HasSubstr;

namespace {

class GameSoundsTest : public Ombrel::Testing::SpeakingGameTest {
 protected:
  GameSoundsTest() {
    LoadLines({"hello"});
    BindGameSounds(*Container);
    _sounds = Get<GameSounds>();
  }
  Injected<GameSounds> _sounds;
};

TEST_F(GameSoundsTest, WaitsBeforeAndAfterALine) {
  auto line = _sounds->PlayWithDelays("hello", 0.5s, 0.25s);
  EXPECT_NEAR(SecondsUntil([&] { return Ear.Heard("hello"); }), 0.5, 0.04);
  // Counted from the start of the line: 1 s of sound and 0.25 s of delay.
  EXPECT_NEAR(SecondsUntil([&] { return line->State() == PromiseState::Resolved; }), 1.25, 0.04);

  Ear.Take();
  // A negative delay adds no step, so the line is heard without any time being stepped.
  _sounds->PlayWithDelays("hello", -1s, 0s);
  EXPECT_THAT(Ear.Take(), ElementsAre("hello"));
}

TEST_F(GameSoundsTest, ACancelRequestFailsTheLineAtOnceWhereverItStands) {
  // The three moments fall in the wait before (to 0.5 s), in the line (to 1.5 s) and in the wait
  // after (to 2 s).
  for (auto [moment, hasBegun] : {std::pair{0.2s, false}, {1.0s, true}, {1.8s, true}}) {
    auto line = _sounds->PlayWithDelays("hello", 0.5s, 0.5s);
    StepFor(moment);
    line->RequestCancel();
    EXPECT_EQ(line->State(), PromiseState::Failed);
    StepFor(3s);
    EXPECT_EQ(Ear.Take().size(), hasBegun);
  }
}

TEST_F(GameSoundsTest, ARoutineGoesOnAfterALineThatFailsButNotAfterOneThatIsStopped) {
  auto routines = Get<IGameRoutineService>();
  auto whole = routines->Run(_sounds->Say("hello", 0.25s, 0.25s));
  EXPECT_NEAR(SecondsUntil([&] { return !whole; }), 1.5, 0.06);

  for (auto key : {"unknown", "no_mixer"}) {
    auto failing = routines->Run(_sounds->Say(key, 0s, 0.25s));
    // A failed line takes no time, so just the delay after it is left.
    EXPECT_NEAR(SecondsUntil([&] { return !failing; }), 0.25, 0.04);
  }
  // One error for two keys: the unknown one fails its promise without an error in the log.
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr("No mixer is bound")));

  auto stopped = routines->Run(_sounds->Say("hello"));
  _sounds->Stop("hello");
  StepFor(3s);
  // The promise of a stopped sound stays pending, so the routine never gets past it.
  EXPECT_TRUE(stopped);
}

TEST_F(GameSoundsTest, TellsTheLengthOfWhatItHasStarted) {
  EXPECT_NEAR(_sounds->PlayImmediately("hello").Length.count(), 1, 0.01);

  auto missing = _sounds->PlayImmediately("unknown");
  EXPECT_EQ(missing.Length, 0s);
  EXPECT_EQ(missing.Ended->State(), PromiseState::Failed);
}

}  // namespace
