/*
 * Places a sprite around its object and draws it once for each coat that Coat::Of makes of the
 * first material and the sprite's texture. Area feeds both LocalBounds and Draw, so the bounds
 * follow what is drawn.
 */
#include "host/looks/SpriteRenderer.h"

#include "host/looks/Coat.h"

namespace Host {

void SpriteRenderer::Describe(Description<SpriteRenderer>& d) {
  d.Bases<Renderer>()
      .Field("sprite", &SpriteRenderer::Sprite)
      .Field("color", &SpriteRenderer::Color)
      .Field("size", &SpriteRenderer::Size)
      .Field("twoSided", &SpriteRenderer::IsTwoSided);
}

Vector2 SpriteRenderer::DrawnSize() const {
  if (Size) return *Size;
  return Sprite ? Sprite->Size() / Sprite->PixelsPerUnit : Vector2(0);
}

// Puts the pivot at the origin: 2 x 1 units with a pivot of 0.5 reach from (-1, -0.5) to (1, 0.5).
Rect SpriteRenderer::Area() const { return {-DrawnSize() * (Sprite ? Sprite->Pivot : Vector2(0.5f)), DrawnSize()}; }

Bounds SpriteRenderer::LocalBounds() const { return Bounds::Between({Area().Min, 0}, {Area().Max(), 0}); }

void SpriteRenderer::Draw(DrawList& list) {
  for (auto& coat : Coat::Of(SharedMaterial().Get(), Sprite ? Sprite->Texture.Get() : nullptr)) {
    coat.Fill.IsTwoSided = IsTwoSided;
    if (Sprite)
      list.AddSliced(Area(), Color * coat.Tint, *Sprite, 1 / Sprite->PixelsPerUnit, coat.Fill,
                     coat.UvOver(Sprite->Uv()));
    else if (coat.Fill.Texture)
      list.AddQuad(Area(), Color * coat.Tint, coat.Fill, coat.UvOver(DrawList::WholeTexture));
  }
}

}  // namespace Host
