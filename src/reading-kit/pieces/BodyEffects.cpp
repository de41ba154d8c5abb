/*
 * Stores the effects of a piece in the material of its body and reads them back from there, with
 * switches written as 0 or 1. The two functions at the end prepare the material slots.
 */
#include "reading-kit/pieces/BodyEffects.h"

#include <algorithm>

namespace Ombrel::Reading::Pieces {

using namespace Host;

static constexpr float FloatTolerance = 0.1f;
static constexpr float GleamScaleBaseFactor = 10, MinScaleAverage = 0.001f, MinGleamScale = 0.001f, MaxGleamScale = 12;

void BodyEffects::SetGlowing(bool isOn) {
  _material->SetNumber(GlowShaderPropertyName, isOn);
  _material->SetNumber(GlowPulseShaderPropertyName, isOn);
}

void BodyEffects::FitTo(Vector3 scale, float outlinePower) {
  // The lower bound prevents a division by zero. An average of 1 gives the factor 10, while 0.5
  // would give 20 and is held to 12.
  float average = std::max((scale.x + scale.y + scale.z) / 3, MinScaleAverage);
  float factor = std::clamp(GleamScaleBaseFactor / average, MinGleamScale, MaxGleamScale);
  _material->SetNumber(GleamScaleFactorShaderPropertyName, factor);
  _material->SetNumber(OutlinePowerShaderPropertyName, outlinePower);
}

bool BodyEffects::IsOn(const char* property) const {
  return std::abs(_material->NumberOf(property) - 1) < FloatTolerance;
}

void WearCopyOf(Shared<Material> material, Renderer& body, std::size_t slot) {
  body.SetMaterial(std::move(material), slot);
  // Called for its effect of giving the slot its own copy; the result isn't needed.
  body.OwnMaterial(slot);
}

bool HasFaceAndBack(const Renderer& body) {
  if (body.SharedMaterials().size() >= 2) return true;
  Log::Error("There was an error cloning materials.  Color will not work.");
  return false;
}

}  // namespace Ombrel::Reading::Pieces
