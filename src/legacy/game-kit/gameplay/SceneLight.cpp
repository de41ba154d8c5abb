/*
 * Sets the ambient light of whichever scene is open at the time of the call, and can put back what
 * `Save` recorded. `Save` has to come before the first change, or `Restore` would bring back the
 * changed light.
 */
#include "legacy/game-kit/gameplay/SceneLight.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Gameplay {

constexpr Color Black{0, 0, 0, 1};

void SceneLight::Save() {
  _saved = Lighting::OfOpenScene();
  _prevAmbientMode = _saved->AmbientMode;
  _prevAmbientColor = _saved->AmbientColor;
}

void SceneLight::Darken(float intensity) {
  auto lighting = Lighting::OfOpenScene();
  lighting->Reflection = nullptr;
  lighting->AmbientIntensity = intensity;
  lighting->ReflectionIntensity = 0;
  SetAmbient(Black);
}

void SceneLight::SetAmbient(Color color, Mode mode) {
  auto lighting = Lighting::OfOpenScene();
  lighting->AmbientMode = mode;
  lighting->AmbientColor = color;
}

void SceneLight::SetAmbient(const std::string& colorHex, Mode mode) {
  // The parser gets the "#" that callers leave out: "695E5B" becomes "#695E5B". If that fails, the
  // light still changes, to black.
  auto color = Color::Parse("#" + colorHex);
  if (!color) Log::Error("Failed to parse hex color: {0}", colorHex);
  SetAmbient(color.value_or(Black), mode);
}

void SceneLight::Restore() {
  // Also covers a `Restore` without an earlier `Save`.
  if (!_saved) return;
  _saved->AmbientMode = _prevAmbientMode;
  _saved->AmbientColor = _prevAmbientColor;
}

}  // namespace Ombrel::Keldra::Reading::Gameplay
