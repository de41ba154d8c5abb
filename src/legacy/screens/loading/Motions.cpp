/*
 * Frame-by-frame routines that move an object until it is gone or their slot is stopped; each
 * yields 0 s to go on in the next frame.
 */
#include "legacy/screens/loading/Motions.h"

#include <algorithm>
#include <cmath>

#include "host/tasks/Routines.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::LoadingScreen {

static float FrameSeconds() { return The<Frames>().Delta().count(); }

void RoutineSlot::Run(Routine routine) {
  Stop();
  _running = The<Routines>().Run(std::move(routine));
}

void RoutineSlot::Stop() { The<Routines>().Kill(_running); }

Routine Wiggle(Ref<SceneObject> object, float degrees) {
  constexpr float swingsPerSecond = 3;
  Vector3 angles = object->LocalAngles();
  for (float seconds = 0; object; seconds += FrameSeconds()) {
    // A triangle wave between -0.5 and 0.5, hence the 2 below: 0 at the start, -0.5 after 1/6 s
    // and 0.5 after 1/2 s, so a swing from side to side takes 1/3 s.
    float triangle = std::abs(std::fmod(swingsPerSecond * seconds + 0.5f, 2.0f) - 1) - 0.5f;
    object->SetLocalAngles({angles.x, angles.y, 2 * degrees * triangle});
    co_yield 0s;
  }
}

void DragFollower::Start() {
  _target = Vector2(_home);
  _grabOffset = Vector2(0);
  _object->SetLocalPosition(_home);
  _object->SetLocalRotation(NoRotation);
  _following.Run(Follow());
}

Routine DragFollower::Follow() {
  constexpr float sharePerSecond = 15, lagPerDegree = 15, maxTilt = 10;
  float tilt = 0;
  while (_object) {
    Vector3 here = _object->LocalPosition(), goal(_target - _grabOffset, 0);
    // At 60 frames a second this is 0.25; the cap at 1 keeps a long frame from overshooting.
    float share = std::min(FrameSeconds() * sharePerSecond, 1.0f);
    // A lag of 75 leans towards 5 degrees, one of 150 or more towards 10.
    tilt = Lerp(tilt, std::clamp((goal.x - here.x) / lagPerDegree, -maxTilt, maxTilt), share);
    _object->SetLocalAngles({0, 0, -tilt});
    _object->SetLocalPosition(Lerp(here, goal, share));
    co_yield 0s;
  }
}

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
