#pragma once
#include <string>

#include "host/json/DataReader.h"
#include "legacy/game-kit/gameplay/GameFailure.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"
#include "legacy/sdk/audio/GameAudioService.h"
#include "legacy/sdk/model/Game.h"

namespace Ombrel::Games::Common {

// Base of a game's `GameEntrySettings`.
struct EntrySettings : Sdk::IEntityComponentSettings {
  static void Describe(Host::Description<EntrySettings>& d);

  std::string AudioMixerFormat;  // of a channel's name, gives that of its mixer's content item
  std::string HomeScene;
  std::string GameDataPath;
};

struct EntryOptions {
  // When learning analytics hears of the start. At the request it does so even if that fails.
  enum class StartLog { AtRequest, BeforeStoring, AfterStoring };

  std::string SessionName;  // the unit name in the game's reports
  StartLog LogsStart = StartLog::AtRequest;
  bool LogsProgress = false;  // a line for each of the first steps
  bool LogsHomeScene = false;
  bool LogsWholeResponse = false;  // and not only its game data
  bool ReportsMissingMixers = false;
};

template <class TGameData = void>
class EntryManager;

// The component of a game's entry scene. It starts the session, takes the level from the start answer, binds the
// mixers and has the home scene replace its own. A step that fails brings the error popup.
template <>
class EntryManager<> : public Sdk::EntityComponent<EntrySettings> {
 public:
  static void Describe(Host::Description<EntryManager>& d);
  void Setup(Host::Shared<EntrySettings> settings) override;

 protected:
  using AnyResponse = ReadingActivityStartResponse<>;

  explicit EntryManager(EntryOptions options) : _options(std::move(options)) {}

  virtual IPromise<> RequestStart() = 0;
  virtual ILearningAnalyticsService::OptionalFields StartFields(const AnyResponse& response) const { return {}; }

  // `store` runs between the log lines and the start's event, as the options say.
  void TakeResponse(const Host::Shared<AnyResponse>& response, const Host::Shared<Host::Object>& gameData,
                    const std::function<void()>& store);

  Host::Injected<IGameSessionService> _gameSessionService;

 private:
  IPromise<> StartGameSession();
  IPromise<> SetupGameData();
  IPromise<> SetupAudioMixers();
  IPromise<> LoadHomeScene();
  void OnAudioMixerLoaded(const Host::Shared<Host::Mixer>& audioMixer, GameAudioOutputChannel channel);
  void OnUnrecoverableException(const Host::Error& exception);
  void LogProgress(std::string_view line) const;

  EntryOptions _options;
  Host::Injected<Sdk::IContentFactory> _contentFactory;
  Host::Injected<IGameAudioService> _gameAudioService;
  Host::Injected<JsonServices::V1::Interfaces::IJsonService> _jsonService;
  Host::Injected<ILearningAnalyticsService> _learningAnalyticsService;
  Host::Injected<IReadingActivityService> _activityService;
  Host::Injected<GameFailure> _failure;
};

// Base of a game's `GameEntryManager`. `TGameData` is its game data service, a `LevelStore`.
template <class TGameData>
class EntryManager : public EntryManager<> {
 public:
  static void Describe(Host::Description<EntryManager>& d) {
    d.template Bases<EntryManager<>>()
        .Mark(Injects<&EntryManager::_gameDataService>())
        .Mark(Host::Reads<Host::Shared<Response>>());
  }

 protected:
  using Response = ReadingActivityStartResponse<typename TGameData::Level>;

  explicit EntryManager(EntryOptions options) : EntryManager<>(std::move(options)) {}
  virtual void OnActivityStarted(const Response& response) { _gameDataService->SetLevelData(response.GameData); }

  Host::Injected<TGameData> _gameDataService;

 private:
  IPromise<> RequestStart() final {
    auto started = Host::Make<Promise<>>();
    auto request = _gameSessionService->template StartGame<typename TGameData::Level>(ActivityType::Game);
    PromiseRelay::After(this, request, started, [this, started](const Host::Shared<Response>& response) {
      TakeResponse(response, response->GameData, [&] { OnActivityStarted(*response); });
      started->Resolve();
    });
    return started;
  }
};

}  // namespace Ombrel::Games::Common
