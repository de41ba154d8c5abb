#include "reading-kit/pieces/BodyParts.h"

#include <algorithm>
#include <cmath>

#include "host/looks/SpriteRenderer.h"
#include "reading-kit/pieces/BodyEffects.h"

namespace Ombrel::Reading::Pieces {

using namespace Host;

static constexpr float GleamFactorAsDrawn = 0.25f;  // that of a tile at the size of the stage
static constexpr float SmallestTwinkle = 0.8f, LargestTwinkle = 1.3f;
static constexpr float OutlineFalloff = 0.9f;

static void Switch(const std::vector<Ref<SceneObject>>& objects, bool isOn) {
  for (auto& object : objects)
    if (object->IsActive() != isOn) object->SetActive(isOn);
}

void BodyParts::Describe(Description<BodyParts>& d) {
  d.Field("body", &BodyParts::_body)
      .Field("likeFace", &BodyParts::_likeFace)
      .Field("likeBack", &BodyParts::_likeBack)
      .Field("outline", &BodyParts::_outline)
      .Field("gleam", &BodyParts::_gleam)
      .Field("twinkles", &BodyParts::_twinkles)
      .Field("glow", &BodyParts::_glow)
      .Field("pulse", &BodyParts::_pulse);
}

void BodyParts::OnLateUpdate() {
  BodyEffects effects(*_body);
  for (auto& part : _likeFace) part->SetMaterial(_body->SharedMaterial(0));
  for (auto& part : _likeBack) part->SetMaterial(_body->SharedMaterial(1));
  Switch(_outline, effects.IsOutlined());
  Switch(_gleam, effects.IsGleaming());
  Switch(_glow, effects.IsGlowing());
  Switch(_pulse, effects.IsPulsing());
  if (effects.IsGleaming()) ShowGleamFactor(effects.NumberOf(BodyEffects::GleamScaleFactorShaderPropertyName));
  if (effects.IsOutlined()) ShowOutlinePower(effects.NumberOf(BodyEffects::OutlinePowerShaderPropertyName));
}

// A small piece has a large factor, and so keeps stars that can be seen. Without a factor they are as drawn.
void BodyParts::ShowGleamFactor(float factor) {
  float size = factor > 0 ? std::clamp(std::sqrt(factor / GleamFactorAsDrawn), SmallestTwinkle, LargestTwinkle) : 1;
  for (auto& twinkle : _twinkles) twinkle->SetLocalScale(Vector3(size));
}

// The higher the power, the softer the outline's light.
void BodyParts::ShowOutlinePower(float power) {
  for (auto& object : _outline)
    if (auto sprite = object->Get<SpriteRenderer>()) sprite->Color.A = std::pow(OutlineFalloff, power);
}

}  // namespace Ombrel::Reading::Pieces
