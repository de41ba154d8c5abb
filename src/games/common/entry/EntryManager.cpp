/*
 * Runs a game's entry as four steps in a row: open the session, request the level, load and bind
 * the audio mixers, load the home scene. A step that fails or throws skips the rest and ends in
 * the failure popup. The request itself is left to a subclass through RequestStart, and
 * TakeResponse is there for it to log and store the answer. The entry options decide which lines
 * are logged and when analytics hears of the start.
 */
#include "games/common/entry/EntryManager.h"

#include "games/common/GuardedSequence.h"
#include "legacy/util/EnumUtilities.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Games::Common {

using enum EntryOptions::StartLog;

constexpr auto NoMixersMessage = "No AudioMixers loaded!";

void EntrySettings::Describe(Description<EntrySettings>& d) {
  d.Bases<IEntityComponentSettings>()
      .Field("AudioMixerFormat", &EntrySettings::AudioMixerFormat)
      .Field("HomeScene", &EntrySettings::HomeScene)
      .Field("GameDataPath", &EntrySettings::GameDataPath);
}

void EntryManager<>::Describe(Description<EntryManager>& d) {
  using Self = EntryManager<>;
  d.Bases<EntityComponent>().Mark(
      Injects<&Self::_gameSessionService, &Self::_contentFactory, &Self::_gameAudioService, &Self::_jsonService,
              &Self::_learningAnalyticsService, &Self::_activityService, &Self::_failure>());
}

void EntryManager<>::Setup(Shared<EntrySettings> settings) {
  using Self = EntryManager<>;
  EntityComponent::Setup(settings);
  // The home scene comes last because loading it unloads the active scenes; by then the level and
  // the mixers are in place.
  GuardedSequence({{this, &Self::StartGameSession},
                   {this, &Self::SetupGameData},
                   {this, &Self::SetupAudioMixers},
                   {this, &Self::LoadHomeScene}})
      ->Catch(this, &Self::OnUnrecoverableException);
}

IPromise<> EntryManager<>::StartGameSession() {
  LogProgress("Starting Game Session");
  return _gameSessionService->Initialize(Entity()->Scene()->Game(), _options.SessionName);
}

IPromise<> EntryManager<>::SetupGameData() {
  LogProgress("Setting up Game Data");
  auto started = RequestStart();
  // Sent without waiting for the answer, so this event has no start fields; those are made from
  // the response.
  if (_options.LogsStart == AtRequest) _learningAnalyticsService->LogStartActivity(ActivityType::Game);
  return started;
}

void EntryManager<>::TakeResponse(const Shared<AnyResponse>& response, const Shared<Object>& gameData,
                                  const std::function<void()>& store) {
  auto logStart = [&] { _learningAnalyticsService->LogStartActivity(ActivityType::Game, StartFields(*response)); };
  LogProgress("OnActivityStarted Called");
  Log::Info("Start Activity payload: {0}",
            _options.LogsWholeResponse ? _jsonService->Serialize(response) : _jsonService->Serialize(gameData));
  // At most one of the two moments applies. With AfterStoring, StartFields can use what `store`
  // has set, and nothing is sent if `store` throws.
  if (_options.LogsStart == BeforeStoring) logStart();
  store();
  if (_options.LogsStart == AfterStoring) logStart();
}

IPromise<> EntryManager<>::SetupAudioMixers() {
  auto& contentSets = Entity()->Scene()->ScenePayload()->ContentSets;
  std::vector<IPromise<>> mixers;
  for (auto channel : EnumUtilities::EnumerateValues<GameAudioOutputChannel>()) {
    auto name = Format(Settings->AudioMixerFormat, NameOf(channel));
    // Looks only in the first content set and skips a channel that has no item there; a single
    // item found is enough to go on to loading.
    if (auto item = contentSets.empty() ? nullptr : contentSets.front()->FindByName(name))
      mixers.push_back(_contentFactory->Load<Mixer>(item)->Then(this, &EntryManager<>::OnAudioMixerLoaded, channel));
  }
  if (!mixers.empty()) return PromiseUtilities::All(mixers);

  LogService->Fatal(NoMixersMessage);
  if (_options.ReportsMissingMixers) _activityService->ReportError(ErrorSeverity::ERROR, NoMixersMessage);
  // Failing the step stops the sequence, so the home scene is not loaded when no mixer was found.
  return Promise<>::Failed(Exception(NoMixersMessage));
}

void EntryManager<>::OnAudioMixerLoaded(const Shared<Mixer>& audioMixer, GameAudioOutputChannel channel) {
  _gameAudioService->BindAudioMixer(channel, audioMixer);
}

IPromise<> EntryManager<>::LoadHomeScene() {
  if (_options.LogsHomeScene) Log::Info("Home scene should be loading");
  return Entity()->Scene()->Game()->LoadScene(Settings->HomeScene, /*unloadActiveScenes=*/true);
}

void EntryManager<>::OnUnrecoverableException(const Error& exception) {
  _failure->Show("Game Failed to start failed. (GameEntryManager) Exception = " + exception.Message());
}

void EntryManager<>::LogProgress(std::string_view line) const {
  if (_options.LogsProgress) Log::Info("{0}", line);
}

}  // namespace Ombrel::Games::Common
