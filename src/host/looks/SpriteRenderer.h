#pragma once
#include <optional>

#include "host/looks/Renderer.h"
#include "host/looks/Sprite.h"

namespace Host {

// Shows a sprite in the world, with the sprite's pivot at its object. Its first material tints and blends it; that
// one's map shifts the picture and, if it has a texture, takes the place of the sprite's.
class SpriteRenderer final : public Renderer {
 public:
  static void Describe(Description<SpriteRenderer>& d);

  Shared<Host::Sprite> Sprite;  // may be none
  Host::Color Color = Color::White();
  std::optional<Vector2> Size;  // in units, if not the sprite's own; a sprite with a border is sliced to it
  bool IsTwoSided = true;       // else it is not seen from behind

  Vector2 DrawnSize() const;
  Bounds LocalBounds() const override;
  void Draw(DrawList& list) override;

 private:
  Rect Area() const;
};

}  // namespace Host
