#include "host/looks/SpriteRenderer.h"

#include "host/drawing/DrawList.h"

namespace Host {

void SpriteRenderer::Describe(Description<SpriteRenderer>& d) {
  d.Bases<Renderer>()
      .Field("sprite", &SpriteRenderer::Sprite)
      .Field("color", &SpriteRenderer::Color)
      .Field("size", &SpriteRenderer::Size);
}

Vector2 SpriteRenderer::DrawnSize() const {
  if (Size) return *Size;
  return Sprite ? Sprite->Size() / Sprite->PixelsPerUnit : Vector2(0);
}

Rect SpriteRenderer::Area() const { return {-DrawnSize() * (Sprite ? Sprite->Pivot : Vector2(0.5f)), DrawnSize()}; }

Bounds SpriteRenderer::LocalBounds() const { return Bounds::Between({Area().Min, 0}, {Area().Max(), 0}); }

void SpriteRenderer::Draw(DrawList& list) {
  if (!Sprite) return;
  auto material = SharedMaterial();
  list.AddSliced(Area(), material ? Color * material->MainColor() : Color, *Sprite, 1 / Sprite->PixelsPerUnit);
}

}  // namespace Host
