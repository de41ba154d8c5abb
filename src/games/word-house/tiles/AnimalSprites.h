#pragma once
#include "games/word-house/Quillfinch.h"
#include "host/scene/Template.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile {

// The letters in the shapes of their animals: a to z, then ch, sh and th.
class AnimalSprites final : public Host::Component {
 public:
  static void Describe(Host::Description<AnimalSprites>& d);
  static bool IsAnimalTeam(std::string_view letters);  // that has an animal of its own

  std::vector<Host::Shared<Host::Template>> AnimalObjectTemplates;

  Host::Shared<Host::Template> GetAnimalLetter(const std::string& letter) const;  // may be none

  // Spells the text in a row that is centred on the spawn point, leaving out what has no animal.
  void Spell(const std::string& text, Place spawnPoint) const;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile
