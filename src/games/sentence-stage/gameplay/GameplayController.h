#pragma once
#include "games/common/gameplay/LevelController.h"
#include "games/sentence-stage/data/PlayerDataService.h"
#include "games/sentence-stage/tiles/PhrasefestTileFactory.h"
#include "games/sentence-stage/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

using IGameplaySettings = BasicGameplaySettings;

struct BasicGameplaySettings final : LevelSettings {
  static void Describe(Host::Description<BasicGameplaySettings>& d);

  bool BossLevel = false;  // five green lights in place of four
  std::string Module;      // for a level whose first round names none
};

// The frame of a level: what it loads, its pauses, and its end.
class GameplayController
    : public LevelController<BasicGameplaySettings, GameWorldData, IGameWorldController, IPlayerDataService> {
 public:
  using SpriteDictionary = Containers::SpriteDictionary;
  static void Describe(Host::Description<GameplayController>& d);

  void GameEnd(GameEndType endType) override;
  void SetSprites(const Host::Shared<SpriteDictionary>& sprites) { Sprites = sprites; }

 protected:
  GameplayController();

  IPromise<> PlaySound(const std::string& soundToPlay) { return _sounds->PlaySound(soundToPlay); }

  // For whoever reports the activity's end to the platform itself; the session does so in this game.
  void OnActivityEnded();
  void OnActivityEndFailed(const Host::Error& exception);

  Host::Injected<IPhrasefestTileFactory> _tileFactory;
  Host::Shared<SpriteDictionary> Sprites;  // by the sentences' keys
  std::vector<PhrasefestEndActivityDataPayload> EndActivityPayload;
  std::vector<PhrasefestAttemptDataPayload> RoundAttempts;

 private:
  Steps SetupSteps() override;
  IPromise<> SetupWorld() override;
  std::vector<std::string> SoundBankKeys() const override;
  IPromise<> SetupHelpingHand();
  IPromise<> SetupCardSprites();
  IPromise<> LoadTileInfo();
  void SetupLookAtFactory();
  void PauseWorld(bool isPaused) override;
  std::string ModuleName() const;

  Host::Injected<GameSounds> _sounds;
  Host::Injected<ILookAtTargetFactory> _lookAtTargetFactory;
  Host::Shared<TileSetupInfo> _tileSetupInfo;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
