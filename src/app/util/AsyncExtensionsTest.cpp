/*
 * Tests the pausable delay by counting frames, with the shared pause switch turned on and off.
 */
#include "app/util/AsyncExtensions.h"

#include "host/testing/HostTest.h"

namespace Ombrel::Core::Keldra::Extensions::AsyncExtensions {
namespace {

using namespace Host;
using PausableDelayTest = Host::Testing::HostTest;

TEST_F(PausableDelayTest, CountsUnpausedFramesAndEndsOneLater) {
  auto none = PausableDelay(0s), half = PausableDelay(0.5s);
  EXPECT_EQ(StepUntil([&] { return none.IsDone(); }), 1);
  SetPauseState(true);
  StepFor(1s);
  SetPauseState(false);
  // One frame was counted before the pause and none during it; 30 more make 31, one beyond the 30
  // that half a second takes.
  EXPECT_EQ(StepUntil([&] { return half.IsDone(); }), 30);
}

TEST_F(PausableDelayTest, NoticesEitherCancellationOnlyWhenUnpaused) {
  CancelSource own;
  for (auto source : {&own, &DisposalCancellationTokenSource()}) {
    // Renewed each round, so the second starts with a token not yet cancelled.
    auto delay = PausableDelay(1s, own.Renew());
    SetPauseState(true);
    source->Cancel();
    Step(3);
    EXPECT_FALSE(delay.IsDone());
    SetPauseState(false);
    Step();
    EXPECT_TRUE(delay.Failure().Is<OperationCancelledException>());
  }
}

}  // namespace
}  // namespace Ombrel::Core::Keldra::Extensions::AsyncExtensions
