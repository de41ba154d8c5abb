/*
 * Shows a state by moving the base map of lamp and glow to the same quarter of their pictures.
 * `Initialize` has to run before `SetState`, which writes to the materials taken there.
 */
#include "presentation/themes/toy-vehicle/ScoreLight.h"

#include "host/core/Log.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::ReadingZoomcartTheme {

using namespace Host;
using ZoomcartConstants::LightStates;

void ScoreLight::Describe(Description<ScoreLight>& d) {
  d.Field("_lightRenderer", &ScoreLight::_lightRenderer).Field("_glowRenderer", &ScoreLight::_glowRenderer);
}

void ScoreLight::Initialize() {
  // Lamps that shared one material would all change together.
  _lightMaterial = _lightRenderer->OwnMaterial();
  _glowMaterial = _glowRenderer->OwnMaterial();
  // A missing property is logged, and the set-up goes on.
  CheckMaterialProperty(*_lightMaterial, BaseMapProperty);
  CheckMaterialProperty(*_glowMaterial, BaseMapProperty);
  SetState(LightStates::neutral);
}

void ScoreLight::SetState(LightStates state) {
  switch (state) {
    case LightStates::ca:
      // Offsets count in halves from the bottom left, so {0, 0.5} is the top left quarter. The
      // glow is hidden only for neutral.
      return Show(true, {0, 0.5f});
    case LightStates::wa:
      return Show(true, {0, 0});
    case LightStates::neutral:
      return Show(false, {0.5f, 0.5f});
  }
}

void ScoreLight::Show(bool isGlowing, Vector2 offset) {
  _glowRenderer->Owner().SetActive(isGlowing);
  _lightMaterial->MapOf(BaseMapProperty).Offset = offset;
  _glowMaterial->MapOf(BaseMapProperty).Offset = offset;
}

void ScoreLight::CheckMaterialProperty(const Material& material, const std::string& property) const {
  if (!material.Has(property)) Log::Error("Shader property <color=white>{0}</color> not found on shader.", property);
}

}  // namespace Ombrel::ReadingZoomcartTheme
