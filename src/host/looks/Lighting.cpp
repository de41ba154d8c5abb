/*
 * Names the fields of the lighting and finds it below the current scene's root; where none is
 * found, a new object gets one, so callers need not handle its absence.
 */
#include "host/looks/Lighting.h"

#include "host/scene/Scenes.h"

namespace Host {

void Lighting::Describe(Description<Lighting>& d) {
  d.Field("ambientMode", &Lighting::AmbientMode)
      .Field("ambientColor", &Lighting::AmbientColor)
      .Field("ambientIntensity", &Lighting::AmbientIntensity)
      .Field("reflectionIntensity", &Lighting::ReflectionIntensity)
      .Field("reflection", &Lighting::Reflection);
}

Ref<Lighting> Lighting::OfOpenScene() {
  auto found = The<Scenes>().Current().Root().GetBelow<Lighting>();
  return found ? found : SceneObject::Create("Lighting")->Add<Lighting>();
}

}  // namespace Host
