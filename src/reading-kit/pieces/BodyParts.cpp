#include "reading-kit/pieces/BodyParts.h"

#include "reading-kit/pieces/BodyEffects.h"

namespace Ombrel::Reading::Pieces {

using namespace Host;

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
}

}  // namespace Ombrel::Reading::Pieces
