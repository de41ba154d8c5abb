/*
 * Tests when waits end, how failures and cancels travel, and how tasks combine. Count is the
 * common probe: after its delay it returns its number, or throws if that is negative. Worker and
 * Farewell make the order in which nested tasks unwind visible in the log.
 */
#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::ElementsAre, testing::IsEmpty;

struct Farewell {
  std::string Words;
  ~Farewell() { Log::Info(Words); }
};

Task<int> Count(int number, Duration time, CancelToken token = {}) {
  co_await Delay(time, token);
  if (number < 0) throw Exception(Format("failed {0}", number));
  co_return number;
}

struct Worker : Component {
  Task<int> Inner(CancelToken token) {
    Farewell farewell{"inner ends"};
    co_return co_await Count(1, 10s, token);
  }
  Task<> Outer() {
    Farewell farewell{"outer ends"};
    co_await Inner(_lifetime);
    Log::Info("never");
  }
  Task<> Watch() {
    co_await AfterAnimators();
    Log::Info("animated in {0}", The<Frames>().Number());
    co_await EndOfFrame();
    Log::Info("ended in {0}", The<Frames>().Number());
    co_await Until([] { return true; });
    co_await Delay(0s);
    Log::Info("next in {0}", The<Frames>().Number());
  }
  void OnDestroyed() override { Log::Info("destroyed"); }
};

using TaskTest = Testing::HostTest;

TEST_F(TaskTest, WaitsEndInTheirFrameAndFollowScaledTime) {
  // The condition keeps a copy of the task, so a temporary one can be passed.
  auto done = [](Task<> task) { return [task] { return task.IsDone(); }; };
  SceneObject::Create("")->Add<Worker>()->Watch().Forget();
  Step(2);
  EXPECT_THAT(TakeLog(), ElementsAre("animated in 1", "ended in 1", "next in 2"));
  EXPECT_EQ(StepUntil(done(Count(0, 50ms))), 3);
  // At half speed the same 50 ms take 6 frames instead of 3.
  The<Frames>().TimeScale = 0.5;
  EXPECT_EQ(StepUntil(done(Count(0, 50ms))), 6);
}

TEST_F(TaskTest, DestroyingAComponentEndsWhatItsLifetimeStarted) {
  auto worker = SceneObject::Create("")->Add<Worker>();
  worker->Outer().Forget();
  // The cancel throws inside Count and passes through Inner, then Outer, so their locals end in
  // that order before this call returns.
  worker->DestroyNow();
  EXPECT_THAT(TakeLog(), ElementsAre("inner ends", "outer ends", "destroyed"));
}

TEST_F(TaskTest, AFailureReachesItsAwaiterOrElseTheLog) {
  EXPECT_THROW(Await(Count(-1, 0s)), Exception);
  EXPECT_THAT(TakeLog(), IsEmpty());
  Count(-2, 0s).Forget();
  Count(1, 1000s).Forget();  // left for the host's end
  Step();
  EXPECT_THAT(TakeLog(), ElementsAre("Host.Exception: failed -2"));
}

TEST_F(TaskTest, AllFailsWithTheFirstAndAnyEndsWithTheFirst) {
  auto slow = Count(1, 1s);
  // The parts end after 0.2 s, 0.5 s and 1 s: the first failure fails `all`, the second comes too
  // late for it and is logged.
  auto all = WhenAll({slow, Count(-1, 0.2s), Count(-2, 0.5s)});
  EXPECT_EQ(Await(WhenAny({slow, Count(2, 0.1s)})), 1u);
  EXPECT_THAT([&] { Await(all); }, testing::ThrowsMessage<Exception>("failed -1"));
  EXPECT_FALSE(slow.IsDone());
  Await(WhenAll({slow, Task<>()}));
  EXPECT_EQ(slow.Result(), 1);
  EXPECT_THAT(TakeLog(), ElementsAre("Host.Exception: failed -2"));
}

TEST_F(TaskTest, CancellingIsOverWhenTheCallReturns) {
  CancelSource first, second;
  auto linked = CancelSource::LinkedTo({first, second}).Token();
  TaskSource<int> source;
  auto timed = Count(1, 1s, linked), open = WaitFor(source.Task(), linked), other = Count(2, 1s, first);
  // Renewing cancels the old token and, through `linked`, two of the waits, with no frame stepped.
  // `other` hangs on `first` alone and goes on.
  auto renewed = second.Renew();
  EXPECT_TRUE(timed.Failure().Is<OperationCancelledException>());
  EXPECT_TRUE(open.Failure().Is<OperationCancelledException>());
  EXPECT_FALSE(other.IsDone() || renewed.IsCancelled());
  EXPECT_THROW(linked.ThrowIfCancelled(), TaskCancelledException);

  // Cancelling `open` ended only that wait, so the source can still be completed; the failure
  // after it is ignored.
  source.Complete(7);
  source.Fail(Exception("too late"));
  EXPECT_EQ(WaitFor(source.Task(), renewed).Result(), 7);
}

Task<> GiveUpInFrame(std::uint64_t frame) {
  CancelSource patience;
  co_await Until(
      [&] {
        if (The<Frames>().Number() == frame) patience.Cancel();
        return false;
      },
      patience);
}

TEST_F(TaskTest, AConditionMayCancelItsOwnWait) {
  // Frame 0 cancels in the test made by the call itself, frame 2 in one made by the frame loop.
  for (int frame : {0, 2}) {
    auto task = GiveUpInFrame(frame);
    Step(frame);
    EXPECT_TRUE(task.Failure().Is<OperationCancelledException>()) << frame;
  }
}

}  // namespace
}  // namespace Host
