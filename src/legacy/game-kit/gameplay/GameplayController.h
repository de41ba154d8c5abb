/*
 * Runs a game's life in two layers. The untyped `GameplayController<>` holds the services and the
 * order of steps, while the typed template on top of it knows the classes of the settings and of
 * the game's data. The typed `Setup` stores the settings and starts `SetupAsync`. The typed layer
 * also answers `StartAPIGameSession`: it asks the session service to start, keeps the returned
 * data in `_gameData`, and then resolves the promise that the set-up waits on.
 */
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/assets/TextAsset.h"
#include "host/json/DataReader.h"
#include "legacy/game-kit/gameplay/GameFailure.h"
#include "legacy/game-kit/gameplay/GameMenu.h"
#include "legacy/game-kit/gameplay/GamePause.h"
#include "legacy/game-kit/gameplay/SceneLight.h"
#include "legacy/game-kit/gameplay/SoundBanks.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/game-kit/routines/WaitPromiseService.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"
#include "legacy/sdk/app/ILoadingScreenService.h"
#include "legacy/sdk/content/ContentLoadingService.h"
#include "legacy/sdk/factories/EntityFactory.h"

namespace Ombrel {
namespace Keldra::Reading::Gameplay {

// Base of a controller's settings.
struct IGameplaySettings : Sdk::IEntityComponentSettings {
  static void Describe(Host::Description<IGameplaySettings>& d);

  // `SetupSounds` hands these to `SoundBanks::FromBundles`, where each key names both a bundle
  // and, with a suffix, the bank in it.
  std::vector<std::string> SoundBankKeys;
};

// The `void` defaults make `GameplayController<>` the untyped base. Its specialization has to be
// complete before the general template further down, which derives from it.
template <class TGameplaySettings = void, class TGameData = void>
class GameplayController;

// Takes a game from its set-up through its pauses to its end. A game derives from the typed one below, and says how
// it is built, begun and scored; a step that fails or throws brings the error popup.
template <>
class GameplayController<> : public Sdk::EntityComponent<IGameplaySettings> {
 public:
  static void Describe(Host::Description<GameplayController>& d);

  virtual void OnPause();
  virtual void OnResume();
  void Dispose() override;  // at the game's end

 protected:
  // The typed `Setup` drops the returned promise, so nobody there hears of a failure; it has to be
  // dealt with inside.
  IPromise<> SetupAsync();

  // Its steps, in their order. The mixers and the sound banks come after the first, the loading screen goes before
  // the last.
  virtual IPromise<> StartGameSession();
  virtual IPromise<> SetupBackButton();
  // Resolves at once, so a game that doesn't override it goes straight on to its next step.
  virtual IPromise<> SetupInactivityService() { return Promise<>::Resolved(); }
  virtual IPromise<> SetupGame() = 0;
  virtual IPromise<> StartGame() = 0;

  // Left to the typed class, because the request needs `TGameData`, which this base doesn't know.
  virtual IPromise<> StartAPIGameSession() = 0;
  // The promise is the one that `StartAPIGameSession` has already handed out. A failed request
  // doesn't settle it by itself, which is why it is passed along.
  void OnActivityStartException(const Host::Error& exception, const IPromise<>& activityStartedPromise);
  IPromise<> HideLoadingScreen();
  void OnFailedToLoadGame(const Host::Error& exception);

  void SetAmbientLighting(Host::Color color, SceneLight::Mode ambientMode) { _light.SetAmbient(color, ambientMode); }
  // Takes the hex digits without a "#". A colour that can't be read becomes black.
  void SetAmbientLighting(const std::string& colorHex, SceneLight::Mode ambientMode) {
    _light.SetAmbient(colorHex, ambientMode);
  }

  virtual IPromise<> OnActivityEnd(GameEndType quitType);               // only the first call does anything
  virtual void EndGameSession(const GameEndedEventArgs& quitArgs) = 0;  // calls the session's `EndGame`

  void OnApplicationFocus(bool hasFocus) override;

  Host::Injected<ILoadingScreenService> _loadingScreenService;
  Host::Injected<IActivityErrorScreenService> _activityErrorScreenService;
  Host::Injected<Ioc::Interfaces::IInjector> _injector;
  Host::Injected<IGameSessionService> _gameSessionService;
  Host::Injected<Sdk::IContentFactory> _contentFactory;
  Host::Injected<Sdk::IEntityFactory> _entityFactory;
  Host::Injected<IContainer> _container;
  Host::Injected<Sdk::IContentLoadingService> _contentLoadingService;
  Host::Injected<IGameSoundBankLocator> _gameSoundBankLocator;
  Host::Injected<IGameAudioService> _gameAudioService;
  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<IInactivityService> _inactivityService;
  Host::Injected<JsonServices::V1::Interfaces::IJsonService> _jsonService;
  Host::Injected<IGameRoutineService> _gameRoutineService;
  Host::Injected<IHelpingHandService> _helpingHand;
  Host::Injected<ILearningAnalyticsService> _learningAnalyticsService;

  Host::Shared<Sdk::IContentSetPayload> _contentSet;  // the scene's first, if it has any
  // An empty score and 0 are different states; a game that sets nothing keeps 0.
  std::optional<int> _score = 0;

 private:
  using Step = IPromise<> (GameplayController::*)();

  // Steps come as pointers to members. Calling a virtual one through such a pointer still reaches
  // the game's override.
  IPromise<> RunStep(Step step);
  IPromise<> ApplyLightSettings();
  IPromise<> SetupAudioMixers();
  IPromise<> SetupSounds() { return _soundBanks->FromBundles(Settings->SoundBankKeys); }
  // Goes through the virtual `OnActivityEnd`, so a game's override also runs when the player
  // quits.
  void OnQuitConfirmed() { OnActivityEnd(GameEndType::Cancel); }

  Host::Injected<GameMenu> _menu;
  Host::Injected<GamePause> _pause;
  Host::Injected<SoundBanks> _soundBanks;
  Host::Injected<GameFailure> _failure;
  SceneLight _light;
  bool _hasEnded = false;
};

// The same with the classes of a game's settings and of its "game_data".
template <class TGameplaySettings, class TGameData>
class GameplayController : public GameplayController<> {
 public:
  // `StartResponse` is declared further down, which is fine inside a member's body. It is marked
  // per game, since it is built on `TGameData`.
  static void Describe(Host::Description<GameplayController>& d) {
    d.template Bases<GameplayController<>>().Mark(Host::Reads<StartResponse>());
  }

  // Hides the base's member of the same name. Base code such as `SetupSounds` goes on reading the
  // untyped one, so both have to be set.
  Host::Shared<TGameplaySettings> Settings;

  // Both `Settings` are set before `SetupAsync`, since its steps may read either. With settings of
  // the wrong class it logs and returns, and the game never begins its set-up.
  void Setup(Host::Shared<IGameplaySettings> settings) override {
    Settings = settings.template As<TGameplaySettings>();
    if (!Settings) return LogWrongSettings(settings, typeid(TGameplaySettings));
    GameplayController<>::Setup(settings);
    SetupAsync();
  }

 protected:
  using StartResponse = Host::Shared<ReadingActivityStartResponse<TGameData>>;

  // Returns `started` while the request is still under way. The lambda copies that promise,
  // because it runs after this method has returned, and `Then` passes it to `OnActivityStarted` as
  // an extra argument.
  IPromise<> StartAPIGameSession() final {
    auto started = Host::Make<Promise<>>();
    _gameSessionService->template StartGame<TGameData>(ActivityType::Game)
        ->Catch(this, [=, this](const Host::Error& exception) { OnActivityStartException(exception, started); })
        ->Then(this, &GameplayController::OnActivityStarted, started);
    return started;
  }
  void OnActivityStarted(const StartResponse& response, const IPromise<>& activityStartedPromise) {
    // Stored before the promise resolves, so that whatever continues from it finds the data in
    // place.
    _gameData = response->GameData;
    activityStartedPromise->Resolve();
  }
  // Replaces whatever `_gameData` held, the session's data included, with what the asset's JSON
  // says.
  void SetLevelData(const Host::TextAsset& levelDataJson) {
    _gameData = _jsonService->template Deserialize<TGameData>(levelDataJson.Text());
  }

  Host::Shared<TGameData> _gameData;
};

}  // namespace Keldra::Reading::Gameplay

using Keldra::Reading::Gameplay::GameplayController;
using Keldra::Reading::Gameplay::IGameplaySettings;

}  // namespace Ombrel
