/*
 * Describes a sprite's fields, makes a sprite of a whole texture, and works out its size and its
 * place in the texture.
 */
#include "host/looks/Sprite.h"

namespace Host {

void Sprite::Describe(Description<Sprite>& d) {
  d.Field("texture", &Sprite::Texture).Required();
  d.Field("region", &Sprite::Region)
      .Field("border", &Sprite::Border)
      .Field("pivot", &Sprite::Pivot)
      .Field("pixelsPerUnit", &Sprite::PixelsPerUnit);
}

Sprite::Sprite(Shared<Host::Texture> texture) : Texture(std::move(texture)) {
  SetName(Texture->Name());
  if (!Texture->Drawing()) return;
  auto& border = Texture->Drawing()->Border();
  // One number holds for all four sides and four go left, bottom, right, top; any other count
  // leaves the border at 0.
  if (border.size() == 1) Border = Vector4(border[0]);
  if (border.size() == 4) Border = {border[0], border[1], border[2], border[3]};
}

Vector2 Sprite::Size() const { return Region ? Region->Size : Vector2(Texture->Size()); }

Rect Sprite::Uv() const {
  if (!Region) return {{0, 0}, {1, 1}};
  Vector2 whole = Texture->Size();
  return {Region->Min / whole, Region->Size / whole};
}

}  // namespace Host
