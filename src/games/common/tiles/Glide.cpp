/*
 * Eases objects towards a point by a share of the way left.
 */
#include "games/common/tiles/Glide.h"

using namespace Host;

namespace Ombrel::Games::Common {

float StepTowards(SceneObject& object, Vector3 target, float rate) {
  auto from = object.Position();
  // The clamp prevents overshooting: rate 15 and a frame of 0.1 s give 1.5, cut to 1, which lands
  // on the target.
  object.SetPosition(glm::mix(from, target, std::clamp(rate * DeltaSeconds(), 0.f, 1.f)));
  return glm::distance(from, target);
}

Routine Glide(Ref<SceneObject> object, Vector3 target, float rate, float nearEnough) {
  while (StepTowards(*object, target, rate) >= nearEnough) co_yield 0s;
  object->SetPosition(target);
}

Routine GlideAlongX(Ref<SceneObject> object, float x, float rate, float nearEnough) {
  // Y and z are fixed at the call, not when the routine first runs.
  auto from = object->Position();
  return Glide(object, {x, from.y, from.z}, rate, nearEnough);
}

}  // namespace Ombrel::Games::Common
