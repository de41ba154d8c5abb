/*
 * Builds letter tiles and rows of animal letters, reading the current round's settings from the
 * round manager at each call. The animal container, the tile setup info and the colours come in
 * through the Setup methods, which must run before the methods that use them. A row is made in two
 * passes: one creates and measures the animals, the other places them.
 */
#include "games/winter-word-house/services/QuillfinchTileAssetManager.h"

#include "games/winter-word-house/data/QuillfinchConstants.h"
#include "games/winter-word-house/rounds/QuillfinchRoundManager.h"
#include "host/physics/Collider.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

void QuillfinchTileAssetManager::Describe(Description<QuillfinchTileAssetManager>& d) {
  using Self = QuillfinchTileAssetManager;
  d.Mark(Injects<&Self::_roundManager, &Self::_waitPromiseService, &Self::_tileFactory>());
}

// Colours

void QuillfinchTileAssetManager::SetupBirdHouseSpecificTileColorData(std::string_view json) {
  auto document = ParseJson(json);
  // The member's name is matched in any letter case. A document without it leaves the earlier
  // colours in place.
  for (auto& member : document.items())
    if (EqualIgnoringCase(member.key(), QuillfinchConstants::BirdHouseSpecificTileColorsData))
      _tileColors = Read<decltype(_tileColors)>(member.value());
}

const std::vector<std::string>& QuillfinchTileAssetManager::GetTileColorsForBirdHouseConfiguration(
    TilesetEnum tileset) const {
  auto colors = _tileColors.find(NameOf(tileset));
  if (colors == _tileColors.end()) throw KeyNotFoundException("There are no tile colours for " + NameOf(tileset));
  return colors->second;
}

// Tiles

LetterTile QuillfinchTileAssetManager::CreateTile(const QuillfinchTileData& data, Ref<SceneObject> parent) {
  auto model = Make<QuillfinchTileModel>();
  model->SetupModel(data.Letter, data.Phoneme, data.HasElongatedPhoneme, /*index=*/0, /*interactable=*/false, "");
  auto tile = _tileFactory->Create(Vector3(0), static_cast<int>(data.Size), model, parent, /*assignMaterial=*/true,
                                   _roundManager->CurrentRoundTileMaterialName());
  tile->View()->Text->SetText(data.Letter);
  return tile;
}

void QuillfinchTileAssetManager::UseWordFontSize(const LetterTile& tile) const {
  // A size of 0 or less leaves the tile's own font size alone.
  if (float size = _roundManager->GetCurrentRoundData().TileFontSize; size > 0) tile->View()->Text->SetFontSize(size);
}

IPromise<> QuillfinchTileAssetManager::PlayNoJumpTilePhonemeAnimation(const LetterTile& tile,
                                                                      const std::string& phoneme) {
  PlayNoJumpPhonemeAnimation(tile, phoneme, *_tileSetupInfo);
  // The promise is a fixed wait of half a second and doesn't follow the animation, which is only
  // started above.
  return _waitPromiseService->Run(0.5s);
}

// Animal letters

Ref<AnimalLetter> QuillfinchTileAssetManager::CreateAnimalLetter(const std::string& letter, Ref<SceneObject> parent,
                                                                 float overrideScale) {
  auto animal = _animalLetters->CreateAnimalLetterSceneObject(letter);
  if (!animal) return nullptr;

  auto& round = _roundManager->GetCurrentRoundData();
  // A round scale of 0 means 1. With a round scale of 0.8, an override of 1.2 gives 1.2 and an
  // override of 0 gives 0.8.
  float roundScale = round.AnimalLetterScale == 0 ? 1 : round.AnimalLetterScale;
  float scale = overrideScale > 0 ? overrideScale : roundScale;
  animal->SetParent(parent, Keep::LocalPose);
  animal->SetLocalPosition({0, round.AnimalLetterYOffset, 0});
  animal->SetLocalRotation(NoRotation);
  animal->SetLocalScale({scale, scale, animal->LocalScale().z});
  if (auto collider = animal->Get<Collider>()) collider->Destroy();  // touches are for its tile
  return animal->GetOrAdd<AnimalLetter>();
}

void QuillfinchTileAssetManager::CreateAnimalLetters(Ref<SceneObject> parent, const std::vector<std::string>& letters,
                                                     float overrideScale) {
  // Starting at minus one gap makes n letters count n - 1 gaps. Widths 2 and 4 with spacing 1 give
  // -1 + 3 + 5 = 7.
  float spacing = _roundManager->GetCurrentRoundData().AnimalLetterSpacing, length = -spacing;
  std::vector<Ref<AnimalLetter>> row;
  for (auto& letter : letters) {
    auto animal = CreateAnimalLetter(letter, parent, overrideScale);
    if (!animal) continue;
    row.push_back(animal);
    length += spacing + animal->LetterAlignmentWidth();
  }

  // Centres the row on the parent: with the length of 7, the edge starts at -3.5 and the centres
  // fall at -2.5 and 1.5.
  float edge = -length / 2;
  for (auto& animal : row) {
    float width = animal->LetterAlignmentWidth();
    // Added to the position, not put in its place, so the round's Y offset stays.
    animal->Owner().SetLocalPosition(animal->Owner().LocalPosition() + Vector3(edge + width / 2, 0, 0));
    edge += width + spacing;
  }
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
