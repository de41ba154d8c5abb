#pragma once
#include <optional>
#include <string>
#include <vector>

#include "games/common/data/RoundWalker.h"
#include "games/common/gameplay/AppEventLog.h"
#include "games/common/gameplay/LevelSettings.h"
#include "legacy/game-kit/gameplay/GameFailure.h"
#include "legacy/game-kit/gameplay/GameMenu.h"
#include "legacy/game-kit/gameplay/GamePause.h"
#include "legacy/game-kit/gameplay/SceneLight.h"
#include "legacy/game-kit/gameplay/SoundBanks.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/game-kit/routines/WaitPromiseService.h"
#include "legacy/sdk/app/ILoadingScreenService.h"
#include "legacy/sdk/content/ContentLoadingService.h"

namespace Ombrel::Keldra::Reading::Characters {
class TileSetupInfo;
}

namespace Ombrel::Games::Common {

struct LevelOptions {
  enum class BankSource { ContentSet, Bundles };

  BankSource Banks = BankSource::ContentSet;
  float AmbientIntensity = 0;  // of `ApplyBaseLightSettings`
  std::string AmbientColor;    // of `SetNewAmbientLightColor`: "E2E2E2"
  bool RestoresLight = true;
  bool PausesWithApp = true;
  Common::AppEvents AppEvents = Common::AppEvents::FocusOnly;
  std::vector<std::string> TagsToKill;  // of the game's routines, by `Dispose`
};

// What is said of a level's end, and to whom.
struct EndReport {
  std::optional<int> Score;       // for learning analytics
  std::optional<int> FinalScore;  // for the session
  bool LogsEndActivity = true;
  bool NamesActivity = false;                          // the payload gets the game's activity id
  std::string PayloadLine = "End Activity Request: ";  // which the payload follows; an empty line is left out
  std::string ClosingLine = "Game is ending here";
};

template <class TSettings = void, class TWorldData = void, class TWorld = void, class TPlayerData = void>
class LevelController;

// Takes the level of a home scene from its set-up through its pauses to its end. A game derives from the typed one
// below, lists its steps and says how it is scored. A step that fails or throws brings the error popup.
template <>
class LevelController<> : public Sdk::EntityComponent<LevelSettings> {
 public:
  static void Describe(Host::Description<LevelController>& d);

  virtual void GameEnd(GameEndType endType) = 0;  // calls `Finish`
  bool HasEnded() const;
  bool IsPaused() const { return _isPaused; }

  void Dispose() override;  // once: at the game's end, or with its object. The world may not have been built

 protected:
  using Steps = Promise<>::Factories;
  using Scoring = Host::Shared<AdaptiveScoringDataPayload<>>;

  explicit LevelController(LevelOptions options) : _options(std::move(options)) {}

  virtual Steps SetupSteps() = 0;
  IPromise<> SetupAsync();

  // Steps to choose from.
  void SavePreviousLightingSettings() { _light.Save(); }
  void ApplyBaseLightSettings() { _light.Darken(_options.AmbientIntensity); }
  void SetNewAmbientLightColor() { SetAmbientLighting(_options.AmbientColor); }
  IPromise<> SetupSounds();
  IPromise<> SetupBackButton();
  virtual IPromise<> SetupInactivityService();  // the standard prompts, with the timer stopped
  virtual IPromise<> ResetForLevel();
  virtual IPromise<> PlayLevelIntroSequence() { return Promise<>::Resolved(); }
  virtual IPromise<> TryStartNextRound();  // `StartRound`, or without one left the outro of a lost level
  IPromise<> HideLoadingScreen();

  IPromise<> StartRound();  // resets for the round that the player data has reached, and plays its intro
  virtual IPromise<> ResetForRound();
  virtual IPromise<> PlayRoundIntroSequence() { return Promise<>::Resolved(); }
  virtual IPromise<> PlayQuestionSequence() { return Promise<>::Resolved(); }
  virtual IPromise<> PlayLevelOutroSequence(bool isSuccess) { return Promise<>::Resolved(); }
  virtual IPromise<> OnInactiveThresholdReached() { return Promise<>::Resolved(); }
  virtual std::vector<std::string> SoundBankKeys() const { return Settings->SoundBankKeys; }

  // Of the content set.
  template <class T>
  auto LoadJson(const std::string& name) {
    return _contentLoadingService->LoadAndDeserializeJson<T>(_contentSet, name);
  }
  template <class T>
  IPromise<Host::Shared<T>> LoadItem(const std::string& name) {
    return _contentLoadingService->LoadContentItem<T>(_contentSet, name);
  }
  // "TileSetupInfo", injected and with its shadows below this object.
  IPromise<Host::Shared<Keldra::Reading::Characters::TileSetupInfo>> LoadTileSetupInfo();

  void SetAmbientLighting(const std::string& colorHex, SceneLight::Mode ambientMode = SceneLight::Mode::Flat) {
    _light.SetAmbient(colorHex, ambientMode);
  }
  void ResetLighting() { _light.Restore(); }

  // By the back button's menu or the app, and never after the end.
  virtual void OnPause();
  virtual void OnResume();
  virtual void OnQuit() { GameEnd(GameEndType::Cancel); }
  virtual void PauseWorld(bool isPaused) {}  // in pairs, and only once the world has been built

  void Finish(GameEndType endType, Scoring payload, const EndReport& report);  // only the first call does anything

  void OnApplicationPause(bool isPaused) override;
  void OnApplicationFocus(bool hasFocus) override;
  void OnDestroyed() override;

  Host::Injected<IContainer> _container;
  Host::Injected<Ioc::Interfaces::IInjector> _injector;
  Host::Injected<Sdk::IContentLoadingService> _contentLoadingService;
  Host::Injected<IGameAudioService> _gameAudioService;
  Host::Injected<IGameRoutineService> _gameRoutineService;
  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<IInactivityService> _inactivityService;
  Host::Injected<ILearningAnalyticsService> _learningAnalyticsService;
  Host::Injected<IReadingActivityService> _readingActivityService;
  Host::Injected<ILoadingScreenService> _loadingScreenService;
  Host::Injected<IHelpingHandService> _helpingHandService;
  Host::Injected<JsonServices::V1::Interfaces::IJsonService> _jsonService;

  Host::Shared<Sdk::IContentSetPayload> _contentSet;  // the scene's first
  bool _isWorldBuilt = false;

 private:
  virtual RoundCounter& Rounds() = 0;

  void TakeContentSet();
  void OnSetupFailed(const Host::Error& exception);
  void DisposeOnce();

  LevelOptions _options;
  Host::Injected<IGameSessionService> _gameSessionService;
  Host::Injected<GameMenu> _menu;
  Host::Injected<GamePause> _pause;
  Host::Injected<SoundBanks> _soundBanks;
  Host::Injected<GameFailure> _failure;
  SceneLight _light;
  std::optional<AppEventLog> _appEvents;
  bool _isPaused = false, _autoPaused = false, _holdsWorld = false, _isDisposed = false;
};

// Base of a game's `GameplayController`, with the classes of its settings (`LevelSettings`), of its world and that
// world's data, and of its player data service (a `RoundWalker`).
template <class TSettings, class TWorldData, class TWorld, class TPlayerData>
class LevelController : public LevelController<> {
 public:
  static void Describe(Host::Description<LevelController>& d) {
    d.template Bases<LevelController<>>().Mark(
        Injects<&LevelController::_playerDataService, &LevelController::_gameDataService>());
  }

  void Setup(Host::Shared<LevelSettings> settings) override {
    Settings = settings.template As<TSettings>();
    if (!Settings) return LogWrongSettings(settings, typeid(TSettings));
    LevelController<>::Setup(settings);
    SetupAsync();
  }

  Host::Shared<TSettings> Settings;

 protected:
  explicit LevelController(LevelOptions options) : LevelController<>(std::move(options)) {}

  // Further steps to choose from.
  IPromise<> SetupWorldData() {
    return LoadJson<TWorldData>(Settings->GameWorldDataName)->Then(this, &LevelController::SetGameWorldData);
  }
  IPromise<> SetupWorldController() {
    _worldController = _container->template Resolve<TWorld>();
    return SetupWorld()->Then(this, [this] { _isWorldBuilt = true; });
  }
  IPromise<> SetupLevelData() {
    auto store = [this](const Host::Shared<Level>& level) { return _gameDataService->SetLevelData(level); };
    return LoadJson<Level>(Settings->LevelDataName)->Chain(this, store);
  }
  IPromise<> SetupPhonemeBlendValues() {
    auto store = [this](const PhonemeBlendDataPayload& table) {
      return _gameDataService->SetPhonemeBlendValues(table);
    };
    return LoadJson<PhonemeBlendDataPayload>(Settings->PhonemeBlendValuesDataName)->Chain(this, store);
  }

  virtual IPromise<> SetupWorld() = 0;  // calls the `Setup` of `_worldController`, and then subscribes to its events

  Host::Injected<TPlayerData> _playerDataService;
  Host::Injected<typename TPlayerData::GameData> _gameDataService;
  JsonServices::V1::Interfaces::ReadAs<TWorldData> _gameWorldData{};
  Host::Injected<TWorld> _worldController;

 private:
  using Level = typename TPlayerData::GameData::Level;

  RoundCounter& Rounds() final { return *_playerDataService; }
  void SetGameWorldData(const JsonServices::V1::Interfaces::ReadAs<TWorldData>& worldData) {
    _gameWorldData = worldData;
  }
};

}  // namespace Ombrel::Games::Common
