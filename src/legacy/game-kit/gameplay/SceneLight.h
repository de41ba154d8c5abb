#pragma once
#include <string>

#include "host/looks/Lighting.h"

namespace Ombrel {
namespace Keldra::Reading::Gameplay {

// The ambient light of the open scene, as a game sets it.
class SceneLight {
 public:
  using Mode = Host::Lighting::Mode;

  void Save();
  void Darken(float intensity);  // flat and black, without reflections
  void SetAmbient(Host::Color color, Mode mode = Mode::Flat);
  void SetAmbient(const std::string& colorHex, Mode mode = Mode::Flat);  // "695E5B"; one that can't be read is logged
  void Restore();  // the saved mode and colour, unless their scene has gone

 private:
  Host::Ref<Host::Lighting> _saved;
  Mode _prevAmbientMode{};
  Host::Color _prevAmbientColor;
};

}  // namespace Keldra::Reading::Gameplay

using Keldra::Reading::Gameplay::SceneLight;

}  // namespace Ombrel
