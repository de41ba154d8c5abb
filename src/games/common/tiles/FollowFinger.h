#pragma once
#include "host/scene/SceneObject.h"
#include "legacy/game-kit/routines/GameRoutineService.h"

namespace Ombrel::Games::Common {

// Lets a dragged piece float after the point that its owner works out from the finger.
//
//   case Begin: _follow->Grab(position);
//   case Drag:  _follow->TryPickUp(position);
//               if (_follow->IsDragging) _follow->Target = PointUnder(position);
//   case End:   _follow->Drop();
class FollowFinger final : public Host::Object {
 public:
  static constexpr float PullThreshold = 0.2f;  // pixels

  FollowFinger(Host::Injected<IGameRoutineService> routines, Host::Ref<Host::SceneObject> piece, float rate = 15,
               Host::Vector3 offset = Host::Vector3(0))
      : _routines(std::move(routines)), _piece(std::move(piece)), _rate(rate), _offset(offset) {}

  std::string RoutineTag;
  Host::Vector3 Target{0};
  bool IsDragging = false;   // cleared by itself, the piece glides on to the target
  Host::Callback<> Settled;  // when it has arrived there

  void Grab(Host::Vector2 screenPoint) { _startPos = screenPoint; }
  Host::Vector2 StartPosition() const { return _startPos; }

  // Only a drag step at the place of the grab picks the piece up. The first one always lies there.
  bool TryPickUp(Host::Vector2 screenPoint);
  void Drop();  // the piece counts where the finger lets go, however far behind it floats
  void Stop();  // leaves the piece where it is

 private:
  Host::Routine LerpToPosition();

  Host::Injected<IGameRoutineService> _routines;
  Host::Ref<Host::SceneObject> _piece;
  float _rate;
  Host::Vector3 _offset;
  Host::Vector2 _startPos{0};
  Host::RoutineHandle _lerpRoutine;
};

}  // namespace Ombrel::Games::Common
