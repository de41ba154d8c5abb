/*
 * Resizes and moves the parts of a figure when its fields are set, so that they keep their margins
 * from its sides. With a width of 3 and a margin of 0.25, stretched objects become 2.5 wide and
 * shifted ones go to 1.25 on either side of the middle.
 */
#include "reading-kit/pieces/PieceWidth.h"

#include <cmath>

#include "host/looks/SpriteRenderer.h"
#include "host/physics/BoxCollider.h"
#include "host/text/WorldLabel.h"

namespace Ombrel::Reading::Pieces {

using namespace Host;

static void Stretch(SceneObject& object, float width) {
  if (auto sprite = object.Get<SpriteRenderer>()) sprite->Size = {width, sprite->DrawnSize().y};
  // A label without a stated size has no height to keep, so it is left alone.
  if (auto label = object.Get<WorldLabel>(); label && label->Size()) label->SetSize(Vector2(width, label->Size()->y));
  if (auto box = object.Get<BoxCollider>()) box->SetSize({width, box->Size().y, box->Size().z});
}

static void Shift(SceneObject& object, float fromMiddle) {
  auto position = object.LocalPosition();
  // The sign of the old x picks the side: -0.4 becomes -1.25 when fromMiddle is 1.25. A part at
  // plain 0 goes to the right.
  position.x = std::copysign(fromMiddle, position.x);
  object.SetLocalPosition(position);
}

void PieceWidth::Parts::Describe(Description<Parts>& d) {
  d.Field("margin", &Parts::Margin).Field("stretched", &Parts::Stretched).Field("shifted", &Parts::Shifted);
}

void PieceWidth::Describe(Description<PieceWidth>& d) {
  d.Field("width", &PieceWidth::_width).Field("parts", &PieceWidth::_parts);
}

void PieceWidth::OnFieldsSet() {
  for (auto& parts : _parts) {
    for (auto& object : parts.Stretched) Stretch(*object, _width - 2 * parts.Margin);
    for (auto& object : parts.Shifted) Shift(*object, _width / 2 - parts.Margin);
  }
}

}  // namespace Ombrel::Reading::Pieces
