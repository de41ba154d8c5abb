#pragma once
#include <string>

#include "host/core/OrderedMap.h"
#include "host/looks/Sprite.h"

namespace Host {

// Sprites by name, from a file `Name.sheet.json`. The key "Name[sprite]" addresses one of them.
class SpriteSheet final : public Asset {
 public:
  static void Describe(Description<SpriteSheet>& d);

  struct Key {
    static std::optional<Key> Parse(std::string_view key);  // none for a key without brackets
    std::string Sheet, Sprite;
  };

  OrderedMap<std::string, Shared<Sprite>> Sprites;

  Shared<Sprite> Find(const std::string& name) const;  // or none
};

}  // namespace Host
