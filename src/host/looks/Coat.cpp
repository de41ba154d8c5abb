/*
 * Lists the coats of a material from bottom to top, with its first two maps and main colour;
 * without a material there is one plain coat.
 */
#include "host/looks/Coat.h"

#include <algorithm>

namespace Host {

std::vector<Coat> Coat::Of(const Material* material, Texture* withoutMap) {
  if (!material) return {Coat{{.Texture = withoutMap, .IsTwoSided = false}}};

  auto coatOf = [&](const Material::Map* map, float opacity) {
    Coat coat{{withoutMap, material->Blending, material->Masking, material->IsTwoSided}, material->MainColor()};
    coat.Tint.A *= opacity;
    if (!map) return coat;
    if (map->Texture) coat.Fill.Texture = map->Texture.Get();
    coat.Offset = map->Offset;
    coat.Scale = map->Scale;
    return coat;
  };
  // A fade of 0.3 gives the first map in full and the second at 0.3 over it; at 1 only the second
  // is left.
  float fade = material->MapAt(1) ? std::clamp(material->Fade(), 0.f, 1.f) : 0;
  std::vector<Coat> coats;
  if (fade < 1) coats.push_back(coatOf(material->MapAt(0), 1));
  if (fade > 0) coats.push_back(coatOf(material->MapAt(1), fade));
  return coats;
}

}  // namespace Host
