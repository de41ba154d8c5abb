#pragma once
#include "host/scene/SceneObject.h"
#include "host/tasks/Routine.h"

// The endless movements that both looks of the loading screen use.
namespace Ombrel::Keldra::Reading::LoadingScreen {

// Runs one routine at a time.
class RoutineSlot {
 public:
  void Run(Host::Routine routine);
  void Stop();

 private:
  Host::RoutineHandle _running;
};

// Swings an object about z at an even pace, as far as `degrees` to either side.
Host::Routine Wiggle(Host::Ref<Host::SceneObject> object, float degrees);

// Draws an object towards a point of its parent's space, tilted by how far it lags behind.
class DragFollower final : public Host::Object {
 public:
  explicit DragFollower(Host::Ref<Host::SceneObject> object) : _object(object), _home(object->LocalPosition()) {}

  void Start();  // upright, and from where the object was when this was made
  void Stop() { _following.Stop(); }

  void HeadFor(Host::Vector2 point) { _target = point; }
  void Grab() { _grabOffset = _target - Host::Vector2(_object->LocalPosition()); }  // at the point that it heads for

 private:
  Host::Routine Follow();

  Host::Ref<Host::SceneObject> _object;
  Host::Vector3 _home;
  Host::Vector2 _target{0}, _grabOffset{0};
  RoutineSlot _following;
};

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
