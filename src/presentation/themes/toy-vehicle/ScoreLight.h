#pragma once
#include "host/looks/Renderer.h"
#include "presentation/themes/toy-vehicle/ZoomcartConstants.h"

namespace Ombrel::ReadingZoomcartTheme {

// A lamp that shows one answer as right or wrong. Lamp and glow each have a picture of four quarters: right at the
// top left, off at the top right, wrong at the bottom left.
class ScoreLight final : public Host::Component {
 public:
  static void Describe(Host::Description<ScoreLight>& d);

  void Initialize();  // it takes materials of its own, and goes off
  void SetState(ZoomcartConstants::LightStates state);
  void CheckMaterialProperty(const Host::Material& material, const std::string& property) const;

 private:
  static constexpr auto BaseMapProperty = "_BaseMap";
  void Show(bool isGlowing, Host::Vector2 offset);

  Host::Ref<Host::Renderer> _lightRenderer, _glowRenderer;
  Host::Shared<Host::Material> _lightMaterial, _glowMaterial;
};

}  // namespace Ombrel::ReadingZoomcartTheme
