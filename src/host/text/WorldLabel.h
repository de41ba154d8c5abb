#pragma once
#include "host/looks/Renderer.h"
#include "host/text/Lettering.h"

namespace Host {

// A text in the world, in its object's x-y plane: the word on a tile, the letter on a sign. With a "size" it
// is laid out in a rectangle around its object; without, it is aligned to the object's origin and never wraps.
class WorldLabel final : public Renderer, public Lettering {
 public:
  WorldLabel() : Lettering(1) {}
  static void Describe(Description<WorldLabel>& d);
  using Lettering::Text;

  bool IsTwoSided = true;  // else it is not seen from behind, where it would read mirrored

  Host::Color Color() const { return _color; }
  void SetColor(Host::Color color) { _color = color; }
  std::optional<Vector2> Size() const { return _size; }
  void SetSize(std::optional<Vector2> size) { _size = size; }

  Bounds LocalBounds() const override;
  void Draw(DrawList& list) override;

 private:
  std::optional<Rect> Area() const override;

  Host::Color _color = Host::Color::Black();
  std::optional<Vector2> _size;
};

}  // namespace Host
