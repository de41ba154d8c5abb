#pragma once
#include <map>

#include "games/winter-word-house/Pieces.h"
#include "games/winter-word-house/services/AnimalLetter.h"
#include "legacy/game-kit/tiles/TileFactory.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// Makes the round's tiles and what they wear: colours and animal letters.
class QuillfinchTileAssetManager final : public Host::Object {
 public:
  static void Describe(Host::Description<QuillfinchTileAssetManager>& d);

  void SetupAnimalLettersContainer(Host::Shared<AnimalLettersContainer> container) { _animalLetters = container; }
  void SetupBirdHouseSpecificTileColorData(std::string_view json);
  void SetupNoJumpTilePhonemeAnimationData(Host::Shared<TileSetupInfo> info) { _tileSetupInfo = std::move(info); }

  const std::vector<std::string>& GetTileColorsForBirdHouseConfiguration(TilesetEnum tileset) const;

  // In the round's colour, and not interactable. The caller gives it its handlers.
  LetterTile CreateTile(const QuillfinchTileData& data, Host::Ref<Host::SceneObject> parent);
  void UseWordFontSize(const LetterTile& tile) const;  // the round's, if it has one
  IPromise<> PlayNoJumpTilePhonemeAnimation(const LetterTile& tile, const std::string& phoneme);

  bool AnimalLetterExists(const std::string& letter) const { return _animalLetters->AnimalLetterExists(letter); }
  // A scale of 0 is the round's. A letter that has no animal gives none, and is left out of a row.
  Host::Ref<AnimalLetter> CreateAnimalLetter(const std::string& letter, Host::Ref<Host::SceneObject> parent,
                                             float overrideScale);
  void CreateAnimalLetters(Host::Ref<Host::SceneObject> parent, const std::vector<std::string>& letters,
                           float overrideScale);

 private:
  Host::Injected<IQuillfinchRoundManager> _roundManager;
  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<ITileFactory> _tileFactory;
  Host::Shared<AnimalLettersContainer> _animalLetters;
  Host::Shared<TileSetupInfo> _tileSetupInfo;
  std::map<std::string, std::vector<std::string>> _tileColors;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
