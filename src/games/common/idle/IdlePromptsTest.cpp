/*
 * Checks two ways of prompting an idle child: a narrator that says one line at the standard times,
 * and a guide that plays sequences by its own schedule. Both are given a state, then time is
 * stepped until a line is heard, counted from the moment the last one began. The gaps expected
 * here therefore include the line's own second and any delay around it.
 */
#include "games/common/idle/SequencePrompts.h"
#include "games/common/idle/SpokenPrompts.h"
#include "games/common/sound/GameSounds.h"
#include "legacy/game-kit/testing/SpeakingGameTest.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Games::Common;
using testing::ElementsAre, testing::IsEmpty;

namespace {

// Drag is never given a sequence, so that a test can have it refused.
enum class Expected { None, Tap, Find, Drag };

struct Narrator final : SpokenPrompts<Expected> {
  using SpokenPrompts::SpokenPrompts;
  std::string KeyOf(Expected state, const std::string& letter) const override {
    return state == Expected::Tap ? "tap" : "find_" + letter;
  }
  std::string PromptName(Expected, const std::string& key) const override { return key; }
};

// A tap is asked for after 2 s; all else after 5 s, and then every 30 s.
struct Guide final : SequencePrompts<Expected> {
  Guide() : SequencePrompts({{2s, false, {Expected::Tap}}, {3s, false}, {30s, true}}) {}
  void OnRestart(bool isForNewState) override { RestartsByTheChild += !isForNewState; }
  int RestartsByTheChild = 0;
};

class IdlePrompts : public Ombrel::Testing::SpeakingGameTest {
 protected:
  IdlePrompts() { LoadLines({"tap", "find_b"}); }

  Injected<Narrator> MakeNarrator() {
    Container->Bind<Narrator>();
    return Get<Narrator>();
  }
  Injected<Guide> MakeGuide() {
    Container->Bind<GameSounds>().AsSingleton();
    Container->Bind<Guide>();
    auto guide = Get<Guide>();
    // Adds the rows of the schedule and leaves the timer cancelled; the first SetState starts the
    // count.
    guide->Setup();
    guide->SetStateSequence(Expected::Tap, {Get<GameSounds>(), &GameSounds::PlayWithDelays, "tap", 0s, 1s});
    guide->SetStateSequence(Expected::Find, {Get<GameSounds>(), &GameSounds::PlayWithDelays, "find_b", 1s, 0s});
    return guide;
  }

  // Taking what was heard also proves that the line came once and alone, and clears the ear for
  // the next call.
  void ExpectAfter(double seconds, const std::string& line) {
    EXPECT_NEAR(SecondsUntil([&] { return Ear.Heard(line); }), seconds, 0.1);
    EXPECT_THAT(Ear.Take(), ElementsAre(line));
  }
};

TEST_F(IdlePrompts, ALineIsRepeatedAtGrowingGapsThatCountFromItsEnd) {
  auto narrator = MakeNarrator();
  narrator->SetState(Expected::Find, "b");
  // The gaps are 10, 20, 30 and 30 s, and from the second on the 1 s of the line before is added.
  for (double seconds : {10, 21, 31, 31}) ExpectAfter(seconds, "find_b");

  auto events = TakeEvents();
  ASSERT_EQ(events.size(), 4u);
  EXPECT_EQ(events[1]["prompt_name"], "IP_find_b");
  // 10 + 20 s: the second in which the first line was said is not counted as idle.
  EXPECT_EQ(events[1]["idle_time_duration"], 30000);
}

TEST_F(IdlePrompts, ActingCutsTheLineOffAndAPauseKeepsWhatWasCounted) {
  auto narrator = MakeNarrator();
  narrator->SetState(Expected::Tap);
  ExpectAfter(10, "tap");

  narrator->RestartTimer();
  StepFor(8s);
  narrator->PauseTimer();
  StepFor(15s);
  narrator->ResumeTimer();
  // 8 s were counted before the pause and its 15 s were not, which leaves 2 of the first 10.
  ExpectAfter(2, "tap");

  // Cancelling also sets the state to None, so the restart after it has nothing to bring back.
  narrator->CancelTimer();
  narrator->RestartTimer();
  StepFor(15s);
  EXPECT_THAT(Ear.Take(), IsEmpty());
}

TEST_F(IdlePrompts, ARowOfAScheduleServesItsOwnStatesAndNoTimeCountsDuringASequence) {
  auto guide = MakeGuide();
  guide->SetState(Expected::Tap);
  // The sequence lasts 2 s, 1 for the line and 1 for the delay behind it, and the next gap starts
  // after that.
  for (double seconds : {2, 2 + 3, 2 + 30}) ExpectAfter(seconds, "tap");

  guide->SetState(Expected::Find);
  // The row at 2 s serves Tap alone, so Find waits for the one at 5 s, and its sequence begins
  // with a delay of 1 s.
  ExpectAfter(5 + 1, "find_b");

  guide->SetState(Expected::None);
  StepFor(40s);
  EXPECT_THAT(Ear.Take(), IsEmpty());
}

TEST_F(IdlePrompts, ARestartCancelsTheSequenceAndAStateWithoutOneIsRefused) {
  auto guide = MakeGuide();
  guide->SetState(Expected::Find);
  // Half a second into the delay before the line, which would otherwise be heard at 6 s.
  StepFor(5.5s);
  guide->Restart(false);
  ExpectAfter(5 + 1, "find_b");
  EXPECT_EQ(guide->RestartsByTheChild, 1);

  // The refusal comes before the state is stored, so Find stays.
  guide->SetState(Expected::Drag);
  EXPECT_EQ(guide->State(), Expected::Find);
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre("No inactivity sequence for state Drag"));
  EXPECT_THROW(guide->SetStateSequence(Expected::Tap, {}), ArgumentException);
}

}  // namespace
