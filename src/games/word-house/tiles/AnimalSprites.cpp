/*
 * Finds the animal shape for a letter or team and lays a text out as a row of such shapes. Spell
 * cuts the text into pieces, copies a template for each under the spawn point, and then shifts
 * that point by half the row to centre it.
 */
#include "games/word-house/tiles/AnimalSprites.h"

#include "host/physics/BoxCollider.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile {

constexpr std::string_view AnimalTeams[] = {"ch", "sh", "th"};
constexpr int LettersInAlphabet = 26;
constexpr float SpaceBetweenLetters = 0.002125f;

void AnimalSprites::Describe(Description<AnimalSprites>& d) {
  d.Field("AnimalObjectTemplates", &AnimalSprites::AnimalObjectTemplates);
}

bool AnimalSprites::IsAnimalTeam(std::string_view letters) { return std::ranges::count(AnimalTeams, letters) > 0; }

Shared<Template> AnimalSprites::GetAnimalLetter(const std::string& letter) const {
  auto text = ToLower(letter);
  // "c" is at 2 and "sh" at 26 + 1 = 27, so the templates must keep this order; at() throws if the
  // list is too short.
  if (text.size() == 1 && text[0] >= 'a' && text[0] <= 'z') return AnimalObjectTemplates.at(text[0] - 'a');
  if (IsAnimalTeam(text))
    return AnimalObjectTemplates.at(LettersInAlphabet + (std::ranges::find(AnimalTeams, text) - AnimalTeams));
  Log::Info("No animal letter found for {0}", text);
  return nullptr;
}

// The row is hidden until its tile flips, so the colliders are asked for their sizes and not for their bounds.
void AnimalSprites::Spell(const std::string& text, Place spawnPoint) const {
  // "sh" is one piece, while "shop" is cut into four, since only a text that is a team as a whole
  // counts.
  std::size_t step = IsAnimalTeam(text) ? text.size() : 1;
  float rowWidth = 0;
  for (std::size_t at = 0; at < text.size(); at += step) {
    auto animal = GetAnimalLetter(text.substr(at, step));
    if (!animal) continue;
    auto letter = animal->Copy(spawnPoint);
    letter->SetLayerOfTree(spawnPoint->Layer());
    float width = letter->Get<BoxCollider>()->Size().x * letter->LocalScale().x;
    if (rowWidth > 0) rowWidth += SpaceBetweenLetters;
    // Widths of 0.02 and 0.03 put the centres at 0.01 and 0.037125, and the row is 0.052125 wide.
    letter->SetLocalPosition(letter->LocalPosition() + Vector3(rowWidth + width / 2, 0, 0));
    rowWidth += width;
  }
  spawnPoint->SetLocalPosition(spawnPoint->LocalPosition() - Vector3(rowWidth / 2, 0, 0));
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile
