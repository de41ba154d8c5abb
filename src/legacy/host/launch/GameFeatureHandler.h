/*
 * Declares the handler that carries one GameFeatureRequest from the loading screen to a running
 * game and on to its end. The launch steps take no arguments: they share the request, the packet
 * and the game as fields, so their order in Handle matters, and one handler can see to one launch
 * at a time. The methods for failures serve the steps, and the listeners take over when the game
 * is ready.
 */
#pragma once
#include <string>

#include "legacy/framework/ioc/Context.h"
#include "legacy/host/launch/FeatureInvocationFacade.h"
#include "legacy/host/services/SceneService.h"
#include "legacy/sdk/app/IActivityErrorScreenService.h"
#include "legacy/sdk/app/ILoadingScreenService.h"
#include "legacy/sdk/factories/ContentFactory.h"
#include "legacy/sdk/factories/GameFactory.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"
#include "legacy/sdk/lifecycle/ReadingTransitionService.h"
#include "legacy/web/api/Attempts.h"
#include "legacy/web/cdn/CDNService.h"
#include "legacy/web/cdn/ManifestPathResolver.h"

namespace Ombrel::Keldra::Reading::Features {

// Launches a game behind the loading screen: its packet, the app's scene for games, the game and its first scene. From
// there the game runs itself, and hides the screen when it is ready. If the launch fails, its caller tells the child.
class GameFeatureHandler final : public FeatureServices::V1::Core::FeatureHandler<GameFeatureRequest> {
 public:
  static void Describe(Host::Description<GameFeatureHandler>& d);
  GameFeatureHandler();

  FeatureServices::V1::Events::FeatureCompletedEvent& FeatureCompletedHandler() override { return _featureCompleted; }
  // Resolves when the first scene of the game has loaded, and fails with the message of the step
  // that failed.
  IPromise<> Handle(Host::Shared<GameFeatureRequest> featureRequest) override;
  IPromise<> DisposeFeature() override;  // destroys the game

  // The marks of the developers' tool that tests activities by their id.
  static bool IsCIDTestorActive();
  static bool EnabledForCID(const std::string& cid);

 private:
  IPromise<> ShowLoadingScreen();
  IPromise<> WaitForPreviousGame();
  IPromise<> LoadGamePacket();
  IPromise<> OpenHostScene();
  IPromise<> OpenGame();
  void OnGameReady();

  // Calls send again for each attempt. The first that succeeds resolves step; if none does, step
  // fails with failurePrefix before the cause.
  void SendWithRetries(const IPromise<>& step, std::string retryPrefix, std::string failurePrefix,
                       std::function<IPromise<>()> send);
  IPromise<> FetchPacket(const std::string& manifestPath);
  // Throws if the packet is empty or the id isn't a number, but reports a scene that doesn't load
  // through the promise. OpenGame depends on this difference to decide whether to try again.
  Sdk::IGame::ScenePromise BuildGame(const std::string& label);
  // May be called without a game; it then still resets the settings and unloads cached assets.
  void DestroyGame();
  void FailStep(const IPromise<>& step, const std::string& prefix, const Host::Error& cause);
  void OnUnrecoverableError();

  void ListenToGameEnd(bool isListening);
  void OnGameEndBegin(Sdk::GameEnd end, bool forcesNextActivity);
  void OnGameEndComplete(ReadingGameEnd end, bool forcesNextActivity);
  void OnContextDestroyed(Host::Ref<Ioc::Context> context);

  Host::Injected<IContainer> _container;
  Host::Injected<IManifestPathResolver> _manifestPathResolver;
  Host::Injected<SceneServices::ISceneService> _sceneService;
  Host::Injected<CDNServices::V1::Interfaces::ICDNService> _cdnService;
  Host::Injected<CDNServices::V1::Interfaces::ICDNRequestFactory> _cdnRequestFactory;
  Host::Injected<Sdk::IGameVersionService> _gameVersionService;
  Host::Injected<Sdk::IGameSdkSettings> _gameSdkSettings;
  Host::Injected<Sdk::IGameFactory> _gameFactory;
  Host::Injected<IReadingTransitionService> _transitionService;
  Host::Injected<ILogService> _logService;
  Host::Injected<IFeatureInvocationFacade> _featureFacade;
  Host::Injected<ILoadingScreenService> _loadingScreenService;
  Host::Injected<IActivityErrorScreenService> _activityErrorScreenService;
  Host::Injected<Sdk::IContentFactory> _contentFactory;
  Host::Injected<IReadingActivityService> _activityService;
  Host::Injected<IApiRetryRequestHelper> _apiRetryHelper;

  Host::Shared<GameFeatureRequest> _request;
  // Empty until FetchPacket has stored an answer.
  std::string _gamePacket;
  // Null until BuildGame has created the game, and again after DestroyGame.
  Host::Ref<Sdk::IGame> _game;
  // Shared by LoadGamePacket and OpenGame, whose attempts don't overlap because the steps run one
  // after the other.
  Host::Shared<Attempts> _attempts = Host::Make<Attempts>();
  FeatureServices::V1::Events::FeatureCompletedEvent _featureCompleted;  // never raised
};

}  // namespace Ombrel::Keldra::Reading::Features
