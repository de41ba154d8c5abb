#pragma once
#include "host/looks/Texture.h"
#include "host/scene/Component.h"

namespace Host {

// The light of the scene that it stands in, and goes with. The ambient light shades lit materials;
// nothing reflects, so the values for that are only kept.
class Lighting final : public Component {
 public:
  enum class Mode { Sky, Flat };

  static void Describe(Description<Lighting>& d);
  static Ref<Lighting> OfOpenScene();  // which is given one if it has none

  Mode AmbientMode = Mode::Sky;
  Color AmbientColor = DefaultAmbient;  // counts when the mode is flat
  float AmbientIntensity = 1, ReflectionIntensity = 1;
  Shared<Texture> Reflection;

  static constexpr Color DefaultAmbient{0.66f, 0.66f, 0.66f, 1};
  Color Ambient() const { return AmbientMode == Mode::Flat ? AmbientColor : DefaultAmbient * AmbientIntensity; }
};

}  // namespace Host
