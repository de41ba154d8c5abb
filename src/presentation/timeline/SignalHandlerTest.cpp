/*
 * Runs signal handlers against real timelines described in JSON, and checks when they hold,
 * resume, warn or jump. The fixture spawns a player with a pause handler beside it, and the tests
 * answer the handler's question through a task source they control. The last test needs no player
 * and prunes markers on a bare track.
 */
#include "host/testing/HostTest.h"
#include "presentation/timeline/OnCompleteSignalHandler.h"
#include "presentation/timeline/PauseReplaySignalHandler.h"
#include "presentation/timeline/SignalEmitters.h"
#include "presentation/timeline/TimelineHelpers.h"

using namespace Host;

namespace Ombrel::TimelineSignals {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class SignalHandlerTest : public Host::Testing::HostTest {
 protected:
  void Play(std::string_view tracks) {
    auto object = Spawn(Format(R"({{"components": [{{"type": "Ombrel.TimelineSignals.PauseReplaySignalHandler"}},
        {{"type": "Host.TimelinePlayer", "timeline": {{"length": 2, "tracks": {0}}}}}]}})",
                               tracks));
    _player = object->Get<TimelinePlayer>();
    _handler = object->Get<PauseReplaySignalHandler>();
  }
  // Stepping 3 seconds through a timeline of 2 would end it, so a time of exactly 1 second proves
  // the hold. The returned source still has to be completed or failed by the test.
  TaskSource<bool> HoldAtPausePoint() {
    TaskSource<bool> answer;
    _handler->SignalListener = [answer] { return answer.Task(); };
    StepFor(3s);
    EXPECT_EQ(_player->Time(), 1s);
    return answer;
  }

  Ref<TimelinePlayer> _player;
  Ref<PauseReplaySignalHandler> _handler;
};

TEST_F(SignalHandlerTest, AReplayGoesToTheNearestEarlierReplayPointOfTheSameTrack) {
  // In the first case the replay point lies on another track, so the time goes to 0. In the
  // second, 0.6 beats 0.3, while the points at 1 and 1.5 don't count, as the former is listed
  // after the pause point. In the third, the point at 1 is listed first and does count.
  for (auto [tracks, time] : std::initializer_list<std::pair<const char*, double>>{
           {R"([{"markers": [[1, "PausePointSignal"]]}, {"markers": [[0.5, "ReplayPointSignal"]]}])", 0},
           {R"([{"markers": [[0.6, "ReplayPointSignal"], [1, "PausePointSignal"], [0.3, "ReplayPointSignal"],
                             [0.8, "Other"], [1, "ReplayPointSignal"], [1.5, "ReplayPointSignal"]]}])",
            0.6},
           {R"([{"markers": [[1, "ReplayPointSignal"], [1, "PausePointSignal"]]}])", 1}}) {
    Play(tracks);
    HoldAtPausePoint().Complete(true);
    EXPECT_EQ(_player->Time().count(), time) << tracks;
    EXPECT_EQ(_player->Speed(), 1);
    _player->Owner().DestroyNow();
  }
}

TEST_F(SignalHandlerTest, AQuestionThatFailsLetsTheTimelineGoOn) {
  Play(R"([{"markers": [[1, "PausePointSignal"]]}])");
  HoldAtPausePoint().Fail(Exception("no buttons"));
  // The hold was at second 1 of 2, so the remaining second takes 60 steps at normal speed.
  EXPECT_EQ(StepUntil([&] { return _player->IsStopped(); }), 60);
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no buttons")));
}

TEST_F(SignalHandlerTest, AnAnswerThatComesAfterTheTimelineIsGoneDoesNothing) {
  Play(R"([{"markers": [[1, "PausePointSignal"]]}])");
  auto answer = HoldAtPausePoint();
  _player->Owner().Destroy();
  Step();
  answer.Complete(true);
  // An empty log shows that the cancelled wait ended without reporting an error.
  EXPECT_THAT(TakeLog(), ElementsAre());
}

TEST_F(SignalHandlerTest, WithoutListenersTheyWarnAndHoldNothing) {
  // The lower-case name brings no warning, so names are compared with their case. The warning from
  // the marker at 2 shows that the timeline passed the pause point at 1.
  Play(R"([{"markers": [[1, "PausePointSignal"], [1.5, "oncompletesignal"], [2, "OnCompleteSignal"]]}])");
  _player->Owner().Add<OnCompleteSignalHandler>();
  StepFor(2s);
  EXPECT_THAT(TakeLog(),
              ElementsAre(HasSubstr("Cannot replay timeline section."), "OnCompleteSignal callback not set."));
}

TEST_F(SignalHandlerTest, AListenerOfAnotherKindNeedsAHandlerThatKnowsIt) {
  // Leaves `InvokeCallback` as inherited. The listener is set, so the base gets past its check for
  // one, then logs the error instead of calling it, and "counted" is not logged.
  struct CountHandler : SignalHandler<std::function<void(int)>> {
    static void Describe(Description<CountHandler>& d) { d.Bases<SignalHandler>(); }
    std::string SignalAssetName() const override { return "Count"; }
  };
  Play(R"([{"markers": [[1, "Count"]]}])");
  _player->Owner().Add<CountHandler>()->SignalListener = [](int) { Log::Info("counted"); };
  StepFor(2s);
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Invoke Callback must be overwritten by class")));
}

TEST_F(SignalHandlerTest, PruningKeepsTheFirstEmittersOfANameOrOfAType) {
  auto track = Make<Timeline>()->AddTrack<SignalTrack>("Signals");
  for (auto name : {"A", "B", "A", "A"}) track->AddMarker(1s)->Signal = Make<Signal>(name);
  auto first = track->AddMarker<PausePointSignalEmitter>(2s);
  // Comes earlier in time but later in the list, and it is the one deleted, because pruning goes
  // by list order.
  track->AddMarker<PausePointSignalEmitter>(1s);

  TimelineHelpers::PruneExtraEmitters(track, "A", 1);
  // The type selects the emitters here, so "Any" matches nothing and merely appears in the log
  // message.
  TimelineHelpers::PruneExtraEmitters<PausePointSignalEmitter>(track, "Any", 1);
  // Of six markers, two named A and one pause emitter go. What stays is A, B and `first`, which is
  // therefore at index 2.
  ASSERT_EQ(track->Markers().size(), 3);
  EXPECT_TRUE(track->Markers()[2] == first);
  EXPECT_THAT(
      TakeLog(),
      ElementsAre("Host.SignalMarker named Signals: Deleted 2 extra Signal Emitters of type A. Only 1 is allowed.",
                  HasSubstr("PausePointSignalEmitter named Signals: Deleted 1")));
}

}  // namespace
}  // namespace Ombrel::TimelineSignals
