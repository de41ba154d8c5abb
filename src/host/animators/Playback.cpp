#include "host/animators/Playback.h"

#include "host/frame/Standstill.h"

namespace Host {

// Those that are running, and their turns in the frame.
class Playback::Loop final : public Facility {
 public:
  Loop() {
    The<Frames>().On(Phase::Animators).Add([self = Ref(this)] { self->Advance(Phase::Animators); });
    The<Frames>().On(Phase::Timelines).Add([self = Ref(this)] { self->Advance(Phase::Timelines); });
    The<Frames>().On(Phase::Layout).Add({this, &Loop::ShowFirstPoses});
  }

  Roster<Playback>& In(Phase phase) { return phase == Phase::Animators ? _animators : _timelines; }

 private:
  // A standstill has paused the timelines that played. Others may begin in it, such as a menu's.
  void Advance(Phase phase) {
    auto isHeld = [&](Playback& each) { return phase == Phase::Animators && The<Standstill>().Holds(each); };
    In(phase).Walk([&, passed = The<Frames>().Delta()](Playback& each) {
      if (!isHeld(each)) each.Advance(passed);
    });
  }
  void ShowFirstPoses() {
    for (auto roster : {&_animators, &_timelines}) roster->Walk([](Playback& each) { each.ShowFirstPose(); });
  }

  Roster<Playback> _animators, _timelines;
};

void Playback::OnEnabled() { The<Loop>().In(_phase).Join(*this, _place); }

void Playback::OnDisabled() { The<Loop>().In(_phase).Leave(_place); }

}  // namespace Host
