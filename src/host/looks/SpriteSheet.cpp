/*
 * Splits keys such as "Toys[ball]" into sheet and sprite, and finds a sheet's sprites by name.
 */
#include "host/looks/SpriteSheet.h"

namespace Host {

void SpriteSheet::Describe(Description<SpriteSheet>& d) { d.Field("sprites", &SpriteSheet::Sprites); }

std::optional<SpriteSheet::Key> SpriteSheet::Key::Parse(std::string_view key) {
  auto bracket = key.find('[');
  if (bracket == std::string_view::npos || !key.ends_with(']')) return std::nullopt;
  // For "Toys[ball]" the bracket is at 4 of 10 characters, so the sprite's name takes 10 - 4 - 2 =
  // 4 characters from 5 on.
  return Key{std::string(key.substr(0, bracket)), std::string(key.substr(bracket + 1, key.size() - bracket - 2))};
}

Shared<Sprite> SpriteSheet::Find(const std::string& name) const {
  auto found = Sprites.find(name);
  if (found == Sprites.end() || !found->second) return nullptr;
  if (found->second->Name().empty()) found->second->SetName(name);
  return found->second;
}

}  // namespace Host
