/*
 * Declares the controller that takes the carousel game from setup through its rounds to the final
 * report, and the settings it reads. The base class's overrides are the way in, and the private
 * methods are the steps they chain together. The scene references and loaded data are filled in
 * during setup and then used by the intro and every round.
 */
#pragma once
#include "games/carousel/rewards/SpinnertextPhotoController.h"
#include "games/carousel/rounds/SpinnertextBaseRound.h"
#include "legacy/game-kit/custom-events/GameCustomEventAsset.h"
#include "legacy/game-kit/gameplay/GameplayController.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

struct SpinnertextGameplayControllerSettings final : IGameplaySettings {
  static void Describe(Host::Description<SpinnertextGameplayControllerSettings>& d);

  std::string LevelDataName;  // not read
  // Names the material of the intro's tiles and is passed on to each round.
  std::string TileColor;
  std::string Mascot;  // names the animal's template, its photos and their bundle
};

// The carousel from start to end: the intro of the first round's kind, then round after round. The score is the sum
// of theirs.
class SpinnertextGameplayController final
    : public GameplayController<SpinnertextGameplayControllerSettings, SpinnertextGameDataPayload> {
 public:
  static void Describe(Host::Description<SpinnertextGameplayController>& d);

  void OnPause() override;
  void OnResume() override;
  void Dispose() override;

 private:
  IPromise<> SetupGame() override;
  void SetGameAudioData(const Host::TextAsset& json);
  IPromise<> SetupScene();
  void SetCarouselMaterialTexture(Host::Shared<Host::Texture> texture) {
    _carousel->SetCarouselMaterialTexture(texture);
  }
  void SetCarouselMascot(const Host::Template& mascot) { _carousel->CreateMascots(mascot); }
  void SetupDisco(Host::Shared<DiscoTileStyleGuide> styles);
  void SetupTiles(Host::Shared<TileSetupInfo> info);
  Host::Shared<Sdk::IContentItemPayload> MascotAsset(const std::string& name) const;
  void SetLayerCollisions();
  void RestoreLayerCollisions();
  // The collision settings outlive this object, so they are also put back when it is destroyed
  // without a regular end.
  void OnDestroyed() override { RestoreLayerCollisions(); }

  IPromise<> StartGame() override;
  void StartMusic();
  void StartBuildIntro();
  void DecorateIntroTiles();
  GameCustomEventAsset& IntroEvent(int index) const;
  void SlowDownCarousel();
  void OnIntroComplete();
  Host::Routine StartOnPatternEnum();
  void StartIdlePatternEnum();

  IPromise<> TryNextRound();
  IPromise<> PlayRound();
  void SetupPhotoController(const SpinnertextRoundDataPayload& round);
  void SaveRoundSummary(Host::Shared<ISpinnertextRound> round);
  // The index is that of the current round. With three rounds this holds at index 2. An empty list
  // gives -1, which equals the starting index.
  bool IsLastRound() const { return _roundIndex == std::ssize(_gameData->Rounds) - 1; }
  IPromise<> ExitGame();
  void EndGameSession(const GameEndedEventArgs& quitArgs) override;

  // The injected fields are also listed in Describe, and a new one has to be added there as well.
  Host::Injected<SpinnertextSounds> _audioManager;
  Host::Injected<ISpinnertextInactivityService> _spinnertextInactivityService;
  Host::Injected<IAnimatedTextureFactory> _animatedTextureFactory;
  Host::Injected<IWalkerUpdateService> _walkService;
  Host::Injected<IDiscoLightUpdateService> _discoService;

  // These references are empty until SetupGame and SetupScene have found their objects, so methods
  // that use them must run later.
  Host::Ref<Host::Camera> _camera;
  Host::Ref<Carousel> _carousel;
  Host::Ref<SpinnertextPhotoController> _photoController;
  Host::Ref<GameCustomEventAssetReference> _eventReference;
  Host::Shared<TileSetupInfo> _tileSetupInfo;
  Host::Shared<GameAudioData> _gameAudioData;
  Host::Shared<ISpinnertextLearningAnalyticsReporter> _gameAnalyticsBuilder;
  std::vector<std::pair<Host::Layer, bool>> _collisionsBefore;  // of a layer with itself

  // Starts before the first round, as TryNextRound raises it ahead of playing.
  int _roundIndex = -1;
  // Stays set after its round has ended, until the next one replaces it.
  Host::Shared<ISpinnertextRound> _currentRound;
  // One entry for each finished round, in the order of play.
  std::vector<SpinnertextRoundSummary> _summary;
};

}  // namespace Ombrel::Keldra::Reading::Spinnertext
