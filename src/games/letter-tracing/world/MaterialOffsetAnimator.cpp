#include "games/letter-tracing/world/MaterialOffsetAnimator.h"

#include <cmath>

#include "host/looks/Renderer.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

// Only what has passed a positive scale comes round.
static float Wrapped(float offset, float scale) {
  return scale > 0 && offset > scale ? offset - (std::ceil(offset / scale) - 1) * scale : offset;
}

void MaterialOffsetAnimator::Describe(Description<MaterialOffsetAnimator>& d) {
  using Self = MaterialOffsetAnimator;
  d.Field("_materialIndex", &Self::_materialIndex)
      .Field("_xMove", &Self::_xMove)
      .Field("_fXSpeed", &Self::_fXSpeed)
      .Field("_yMove", &Self::_yMove)
      .Field("_fYSpeed", &Self::_fYSpeed)
      .Field("_bMove", &Self::_bMove);
}

void MaterialOffsetAnimator::OnUpdate() {
  if (_bMove) MoveUVs(_xMove, _yMove);
}

void MaterialOffsetAnimator::MoveUVs(float xMove, float yMove) {
  if (!_materialRef) _materialRef = Owner().Get<Renderer>()->OwnMaterial(_materialIndex);
  auto& map = _materialRef->MainMap();
  map.Offset = {Wrapped(map.Offset.x + _fXSpeed * xMove, map.Scale.x),
                Wrapped(map.Offset.y + _fYSpeed * yMove, map.Scale.y)};
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
