/*
 * Pins down the order and the frames in which routines run, as told by the lines they log. The
 * small routines at the top are started through the shared Routines, and the tests step the
 * frames. The log is compared as a whole, so a line too many fails a test like a missing one.
 */
#include "host/tasks/Routines.h"

#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::ElementsAre;

Routine Say(std::string word, Duration time) {
  co_yield time;
  Log::Info("{0} in {1}", word, The<Frames>().Number());
}

Routine Story(std::string name) {
  Log::Info(name + " begins");
  // Run on its own and not yielded, so Story doesn't wait for it and killing Story doesn't reach
  // it.
  The<Routines>().Run(Say("started", 0.1s));
  co_yield Say("awaited", 0.05s);
  co_yield [] { return The<Frames>().Number() >= 10; };
  Log::Info(name + " ends");
}

Routine Follower(RoutineHandle other) {
  co_yield other;
  Log::Info("follower goes on");
}

Routine Succession() {
  co_yield 0s;
  Log::Info("killed {0}", The<Routines>().Kill("tag"));
  // Its first step is taken in this frame, so its 0 s wait ends in the next: killed in 1,
  // successor in 2.
  The<Routines>().Run(Say("successor", 0s), "tag");
  co_yield 0s;
  Log::Info("never");
}

Routine Touch(Ref<SceneObject> target) {
  co_yield 0.1s;
  target->SetActive(false);
}

struct RoutinesTest : Testing::HostTest {
  Routines& _routines = The<Routines>();
};

TEST_F(RoutinesTest, StepsFromInsideTheCallToTheEnd) {
  auto story = _routines.Run(Story("story"));
  EXPECT_THAT(TakeLog(), ElementsAre("story begins"));
  EXPECT_EQ(StepUntil([&] { return !story; }), 10);
  EXPECT_THAT(TakeLog(), ElementsAre("awaited in 3", "started in 6", "story ends"));
}

TEST_F(RoutinesTest, PausingAndKillingReachWhatIsAwaitedButNotWhatWasStarted) {
  auto story = _routines.Run(Story("story"), "tag");
  _routines.Run(Follower(story));
  EXPECT_EQ(_routines.Pause("tag"), 2);
  Step(10);
  EXPECT_EQ(_routines.Resume(story), 2);
  // One frame short of the three that 0.05 s takes, so "awaited" is killed before it logs.
  Step(2);
  EXPECT_EQ(_routines.Kill("tag"), 2);
  EXPECT_EQ(_routines.Kill(story), 0);
  Step(10);
  EXPECT_THAT(TakeLog(), ElementsAre("story begins", "started in 6", "follower goes on"));
}

TEST_F(RoutinesTest, OneKillsItsOwnTagAndStartsItsSuccessor) {
  _routines.Run(Succession(), "tag");
  Step(5);
  EXPECT_THAT(TakeLog(), ElementsAre("killed 1", "successor in 2"));
}

TEST_F(RoutinesTest, ADestroyedTargetEndsOneQuietlyAndAMissingOneLoudly) {
  auto target = SceneObject::Create("");
  _routines.Run(Touch(target));
  _routines.Run(Touch(nullptr));
  target->Destroy();
  StepFor(1s);
  EXPECT_THAT(TakeLog(), ElementsAre("Host.NullReferenceException: The reference is not set"));
}

}  // namespace
}  // namespace Host
