/*
 * Runs the launch of a game as a sequence of promises, in which a step starts when the one before
 * it has resolved and a failed step ends the launch. The steps pass their results on through
 * _request, _gamePacket and _game. Fetching the packet and loading the first scene go through
 * SendWithRetries, which settles the step's promise after one or more attempts. Once the game is
 * ready, the handler listens for its end, and then destroys it, launches the activity forced to
 * follow, or shows the error popup.
 */
#include "legacy/host/launch/GameFeatureHandler.h"

#include "app/config/PlayerPrefKeys.h"
#include "host/storage/Preferences.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Features {

using KeldraClientInfoConfiguration::PlayerPreferenceKeys::Data::PlayerPrefKeys;
using Sdk::GameEndType;

constexpr auto GameActivityType = "Game";
// The bar starts at 1 and five later steps advance it, so a launch leaves it at 6 of 7; the last
// entry of the sequence just logs.
constexpr int LaunchSteps = 7;

// A promise that nobody settles. An attempt that returns it reports neither success nor failure,
// so it neither resolves its step nor brings on a retry.
static IPromise<> Unanswered() { return Make<Promise<>>(); }

void GameFeatureHandler::Describe(Description<GameFeatureHandler>& d) {
  using Self = GameFeatureHandler;
  // Names every Injected field of the header, so a field added there belongs in this list too.
  d.Bases<FeatureHandler>().Mark(
      Injects<&Self::_container, &Self::_manifestPathResolver, &Self::_sceneService, &Self::_cdnService,
              &Self::_cdnRequestFactory, &Self::_gameVersionService, &Self::_gameSdkSettings, &Self::_gameFactory,
              &Self::_transitionService, &Self::_logService, &Self::_featureFacade, &Self::_loadingScreenService,
              &Self::_activityErrorScreenService, &Self::_contentFactory, &Self::_activityService,
              &Self::_apiRetryHelper>());
}

GameFeatureHandler::GameFeatureHandler() {
  Ioc::Context::Destroyed().Add({this, &GameFeatureHandler::OnContextDestroyed});
}

// The shell may take the activity away in the middle of its launch, which must then open nothing more.
void GameFeatureHandler::OnContextDestroyed(Ref<Ioc::Context> context) {
  // The event speaks for all contexts, so the container tells whether it is this handler's own
  // that goes.
  if (&context->Container() == _container.Get()) MarkDestroyed();
}

IPromise<> GameFeatureHandler::Handle(Shared<GameFeatureRequest> featureRequest) {
  using Self = GameFeatureHandler;
  // Stored before the sequence is made, because the steps take no arguments and read the request
  // from this field.
  _request = std::move(featureRequest);
  auto version = _gameVersionService->GetGameAssetsVersion(_request->ActivityId);
  // Set before any step fetches from the CDN. With no known version it becomes empty, so the
  // version of an earlier launch can't linger.
  _cdnService->SetVariable("{gameVersion}", version.value_or(""));
  _logService->Info("Starting activity " + _request->ActivityId);

  return PromiseUtilities::Sequence({{this, &Self::ShowLoadingScreen},
                                     {this, &Self::WaitForPreviousGame},
                                     {this, &Self::LoadGamePacket},
                                     {this, &Self::OpenHostScene},
                                     {this, &Self::OpenGame},
                                     {this, &Self::OnGameReady},
                                     {this, [] { Log::Info("EZ RESOLVE"); }}});
}

// DestroyGame does its work at once, so the promise is already resolved and OnGameEndBegin can
// ignore it.
IPromise<> GameFeatureHandler::DisposeFeature() {
  DestroyGame();
  return Promise<>::Resolved();
}

// The steps

IPromise<> GameFeatureHandler::ShowLoadingScreen() {
  // The bar is set without waiting for the screen; it is the sequence that waits for the returned
  // promise before the next step.
  auto shown = _loadingScreenService->ShowScreen(true, /*cancelCallback=*/{}, _request->PretestSingleColorCIDOrEmpty);
  _loadingScreenService->SetProgressBar(1, LaunchSteps);
  return shown;
}

IPromise<> GameFeatureHandler::WaitForPreviousGame() {
  _loadingScreenService->AdvanceProgressBar();
  if (_transitionService->HasGameFinishedEnding()) return Promise<>::Resolved();

  auto ended = Make<Promise<>>();
  // The listener stays on the event, and later games raise it again, so just the first end may
  // resolve the promise. It captures the promise and not the handler, and so doesn't depend on the
  // handler's life.
  _transitionService->OnGameEndComplete.Add([ended](auto&&...) {
    if (ended->State() == PromiseState::Pending) ended->Resolve();
  });
  return ended;
}

IPromise<> GameFeatureHandler::LoadGamePacket() {
  _loadingScreenService->AdvanceProgressBar();
  auto path = _manifestPathResolver->GetActivityManifestPath(GameActivityType, _request->ActivityId);
  auto loaded = Make<Promise<>>();
  SendWithRetries(loaded, "Gamepayload failed to load - " + path, "Manifest Failed to Load: " + path,
                  [=, this] { return FetchPacket(path); });
  return loaded;
}

// The packet is stored before the returned promise resolves, so OpenGame finds it in place. An
// empty answer passes here and is turned down by BuildGame.
IPromise<> GameFeatureHandler::FetchPacket(const std::string& manifestPath) {
  return _cdnService->GetText(_cdnRequestFactory->Create(manifestPath, "packet"))
      ->Then(this, [this](const std::string& packet) {
        _logService->Info("Game packet loaded - " + packet);
        _gamePacket = packet;
      });
}

IPromise<> GameFeatureHandler::OpenHostScene() {
  auto name = _request->SceneName;
  _logService->Info("Opening game scene - " + name);
  _loadingScreenService->AdvanceProgressBar();
  // When the scene is already open, as it may be when one game follows another, the step is done
  // without a change.
  if (_sceneService->CurrentSceneName() == name) return Promise<>::Resolved();

  auto opened = Make<Promise<>>();
  _sceneService->ChangeScene(SceneServices::SceneInfo{name, /*PushToStack=*/true})
      ->Catch(this, [=, this](const Error& error) { FailStep(opened, "Game Scene Failed to Open: " + name, error); })
      ->Then(this, [=, this] {
        _logService->Info("Game scene opened ok.");
        opened->Resolve();
      });
  return opened;
}

// Only a scene that fails to load is worth another attempt: a game that can't be built won't be the next time either.
IPromise<> GameFeatureHandler::OpenGame() {
  _loadingScreenService->AdvanceProgressBar();
  auto label = "CID-" + _request->ActivityId;
  auto failure = "Game Scene Failed to Load: " + label;
  auto opened = Make<Promise<>>();
  // There are two ways to fail. A scene that doesn't load fails through the promise: the game is
  // destroyed, and the next attempt builds a new one. An exception from BuildGame fails the step
  // at once, and the unanswered promise keeps a further attempt from following.
  SendWithRetries(opened, "Game Scene failed to load - " + label, failure, [=, this]() -> IPromise<> {
    try {
      return BuildGame(label)->Catch(this, [this](const Error&) { DestroyGame(); });
    } catch (...) {
      auto error = Error::Current();
      DestroyGame();
      FailStep(opened, failure, error);
      return Unanswered();
    }
  });
  return opened;
}

// Both checks throw before a game exists. With id "77" the game gets GameActivityId 77 and the
// label "CID-77"; an empty packet gives "game packet is null. - 77".
Sdk::IGame::ScenePromise GameFeatureHandler::BuildGame(const std::string& label) {
  if (_gamePacket.empty()) throw Exception("game packet is null. - " + _request->ActivityId);
  auto activityId = ParseNumber<int>(_request->ActivityId);
  if (!activityId) throw FormatException("The activity id is no number: " + _request->ActivityId);

  // Done anew in each attempt, since DestroyGame resets these settings in between.
  _gameSdkSettings->Container().Inherit(*_container);
  // Kept in the field before its scene loads, because DestroyGame finds a half-loaded game through
  // _game alone.
  _game = _gameFactory->Create(_gamePacket);
  _game->GameInfo = {.GameActivityId = *activityId, .ActivityType = GameActivityType, .ActivityLabel = label};
  return _game->LoadScene(0, /*unloadActiveScenes=*/true);
}

void GameFeatureHandler::OnGameReady() {
  // Listening starts only now, so the end of the previous game, which WaitForPreviousGame waited
  // for, isn't taken for the end of this one.
  ListenToGameEnd(true);
  _loadingScreenService->AdvanceProgressBar();
}

// Failures

void GameFeatureHandler::SendWithRetries(const IPromise<>& step, std::string retryPrefix, std::string failurePrefix,
                                         std::function<IPromise<>()> send) {
  // Attempts can outlast the handler, so the callbacks test this reference before they touch it.
  // Once the handler is gone the step stays unsettled, and the sequence goes no further.
  Ref self(this);
  auto onSent = [=](const IPromise<>& attempt) {
    if (self) attempt->Then(self, [step] { step->Resolve(); });
  };
  auto onRetry = [=](const std::string& message) {
    if (self) LogAndReport(*self->_logService, *self->_activityService, message);
  };
  auto onFinalFailure = [=](const Error& error) {
    if (self) self->FailStep(step, failurePrefix, error);
  };
  // The parts make up messages such as "Game Scene failed to load - CID-77. attempt 1 out of 3
  // failed." In LaunchTest a packet that is missing throughout is requested four times and brings
  // three of these before onFinalFailure fails the step.
  _attempts->Begin(_apiRetryHelper, {.Prefix = retryPrefix + ". attempt ",
                                     .Separator = " = ",
                                     .Send = [=] { return self ? send() : Unanswered(); },
                                     .OnSent = onSent,
                                     .OnRetry = onRetry,
                                     .OnFinalFailure = onFinalFailure});
}

// The step fails with the same text that is logged, for instance "Game Scene Failed to Load:
// CID-77. Exception - game packet is null. - 77".
void GameFeatureHandler::FailStep(const IPromise<>& step, const std::string& prefix, const Error& cause) {
  auto message = prefix + ". Exception - " + cause.Message();
  LogAndReport(*_logService, *_activityService, message);
  step->Fail(Exception(message));
}

void GameFeatureHandler::OnUnrecoverableError() { _activityErrorScreenService->ShowPopup(true); }

void GameFeatureHandler::DestroyGame() {
  // The field is emptied first, so a second call finds no game to tear down twice. The settings
  // and cached assets below are cleared even when there was no game.
  if (auto game = std::exchange(_game, nullptr)) {
    // The loop relies on UnloadScene taking the scene out of ActiveScenes. The bundles go first
    // because their payload is read from the scene; a null entry has none and is just unloaded.
    while (!game->ActiveScenes.empty()) {
      auto scene = game->ActiveScenes.back();
      if (scene) game->UnloadSceneBundles(scene->ScenePayload());
      game->UnloadScene(scene);
    }
    game->TearDown();
    game->Owner().Destroy();
  }
  _gameSdkSettings->Reset();
  _contentFactory->UnloadCachedAssets();
}

// The end of a game that reports it to the platform itself

void GameFeatureHandler::ListenToGameEnd(bool isListening) {
  using Self = GameFeatureHandler;
  // Removing before adding keeps a repeated call from listening twice.
  _transitionService->OnGameEndBegin.Remove({this, &Self::OnGameEndBegin});
  _transitionService->OnGameEndComplete.Remove({this, &Self::OnGameEndComplete});
  if (!isListening) return;
  _transitionService->OnGameEndBegin.Add({this, &Self::OnGameEndBegin});
  _transitionService->OnGameEndComplete.Add({this, &Self::OnGameEndComplete});
}

// A completed game is destroyed here unless another activity is forced; then it stays until
// OnGameEndComplete, which destroys it and launches the next. A value that the switch doesn't know
// is logged and treated like an exception.
void GameFeatureHandler::OnGameEndBegin(Sdk::GameEnd end, bool forcesNextActivity) {
  switch (end->EndType) {
    case GameEndType::Complete:
      if (!forcesNextActivity) DisposeFeature();
      return;
    case GameEndType::Cancel:
      return;
    case GameEndType::Exception:
      return OnUnrecoverableError();
  }
  _logService->FatalFormat("Unhandled GameQuitType: {0}", static_cast<int>(end->EndType));
  OnUnrecoverableError();
}

void GameFeatureHandler::OnGameEndComplete(ReadingGameEnd end, bool forcesNextActivity) {
  // Stops first, because the forced game will raise the same events when it ends. A cancel wins
  // over a forced activity, and without a forced one OnGameEndBegin has done the work.
  ListenToGameEnd(false);
  if (!forcesNextActivity || end->EndType == GameEndType::Cancel) return;
  if (end->EndType != GameEndType::Complete) return OnUnrecoverableError();

  // The old game is gone before the next launch begins. If that launch fails, there is no game to
  // go back to, so the popup is shown.
  DisposeFeature()
      ->Chain(this, [=, this] { return _featureFacade->LoadGame(end->ForcedCid, ""); })
      ->Catch(this, [this](const Error&) { OnUnrecoverableError(); });
}

bool GameFeatureHandler::IsCIDTestorActive() {
  return The<Preferences>().Int(PlayerPrefKeys::PlayerPrefActiveName) == 1;
}

// The id is part of the key, so each activity has a mark of its own, and just the value 1 counts
// as set.
bool GameFeatureHandler::EnabledForCID(const std::string& cid) {
  return The<Preferences>().Int(PlayerPrefKeys::PlayerPrefPrefix + cid) == 1;
}

}  // namespace Ombrel::Keldra::Reading::Features
