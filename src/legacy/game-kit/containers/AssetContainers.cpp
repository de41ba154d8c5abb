/*
 * Looks up materials, models, meshes and pictures by a name or letter in lists that are filled
 * from data assets. The animal containers share one search and differ in what they do with its
 * result: copy a template into the scene, hand out what the asset holds, or just say whether there
 * is an entry. They also differ in how loudly they miss, from an error through a warning to
 * silence.
 */
#include "legacy/game-kit/containers/AssetContainers.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Containers {

// The pointer leads into the container's own list, so it is good only while that list stays
// unchanged.
template <class Pair>
static const Pair* PairOf(const std::vector<Pair>& pairs, const std::string& letter) {
  auto found = std::ranges::find(pairs, letter, &Pair::Letter);
  return found == pairs.end() ? nullptr : &*found;
}

// An unknown name is no error here: a colour such as "plaid" simply draws one at random.
Shared<Material> MaterialDictionary::NamedOrRandom(const std::string& name) const {
  auto named = TryGetValue(name);
  return named ? *named : GetRandom().Value();
}

void SpriteDictionary::Describe(Description<SpriteDictionary>& d) {
  // The registered name differs from the C++ namespace, and it is the one that is stated to the
  // asset system, so moving the class must not change it.
  d.Name("Ombrel.Keldra.Reading.Shared.V1.Utilities.SpriteDictionary").Bases<ScriptableDictionary>();
}

void AnimalLettersContainer::AnimalSoundPair::Describe(Description<AnimalSoundPair>& d) {
  d.Field("Letter", &AnimalSoundPair::Letter).Field("AnimalObjectTemplate", &AnimalSoundPair::AnimalObjectTemplate);
}

void AnimalLettersContainer::Describe(Description<AnimalLettersContainer>& d) {
  d.Name("Ombrel.Keldra.Reading.Shared.V1.Animals.AnimalLettersContainer")
      .Field("_animalPairs", &AnimalLettersContainer::_animalPairs);
}

// Each call puts another copy into the scene, and the caller gets its animator, not the object
// itself.
Ref<Animator> AnimalLettersContainer::CreateAnimal(const std::string& letter) const {
  if (auto pair = PairOf(_animalPairs, letter)) return pair->AnimalObjectTemplate->Copy()->Get<Animator>();
  Log::Error("Failed to load animal phoneme for letter: {0}", letter);
  return nullptr;
}

Ref<SceneObject> AnimalLettersContainer::CreateAnimalLetterSceneObject(const std::string& letter) const {
  if (auto pair = PairOf(_animalPairs, letter)) return pair->AnimalObjectTemplate->Copy();
  Log::Error("Failed to load animal gameobject for letter: {0}", letter);
  return nullptr;
}

bool AnimalLettersContainer::AnimalLetterExists(const std::string& letter) const {
  // The pointer becomes true or false. Asking here first avoids the error that the two functions
  // above log for a missing letter.
  return PairOf(_animalPairs, letter);
}

void AnimalMeshContainer::AnimalSoundPair::Describe(Description<AnimalSoundPair>& d) {
  d.Field("Letter", &AnimalSoundPair::Letter).Field("AnimalMesh", &AnimalSoundPair::AnimalMesh);
}

void AnimalMeshContainer::Describe(Description<AnimalMeshContainer>& d) {
  d.Name("Ombrel.Keldra.Reading.Shared.V1.Animals.AnimalMeshContainer")
      .Field("_animalPairs", &AnimalMeshContainer::_animalPairs);
}

Shared<Mesh> AnimalMeshContainer::CreateAnimalMesh(const std::string& letter) const {
  if (auto pair = PairOf(_animalPairs, letter)) return pair->AnimalMesh;
  Log::Warning("Failed to load animal mesh for letter: {0}", letter);
  return nullptr;
}

void AnimalSpritesContainer::AnimalPair::Describe(Description<AnimalPair>& d) {
  d.Field("Letter", &AnimalPair::Letter).Field("Sprite", &AnimalPair::Sprite);
}

void AnimalSpritesContainer::Describe(Description<AnimalSpritesContainer>& d) {
  d.Name("Ombrel.Keldra.Reading.Shared.V1.Animals.AnimalSpritesContainer")
      .Field("_animalPairs", &AnimalSpritesContainer::_animalPairs);
}

Shared<Sprite> AnimalSpritesContainer::GetSprite(const std::string& letter) const {
  auto pair = PairOf(_animalPairs, letter);
  // Null can mean that the letter has no entry or that its entry has no sprite; neither is logged.
  return pair ? pair->Sprite : nullptr;
}

}  // namespace Ombrel::Keldra::Reading::Containers
