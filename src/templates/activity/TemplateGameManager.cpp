/*
 * Takes a template activity from its raw settings to a running intro, and ends or cancels the
 * activity's state afterwards. Setup parses the settings, hands them to the runtime data service,
 * loads a controller and a hierarchy into the scene, prepares the controller and launches it. All
 * of this runs as one task, so a failure in any step arrives at a single place that reports it and
 * cancels the state. A normal end comes through the callback given to the controller.
 */
#include "templates/activity/TemplateGameManager.h"

#include "app/activity-events/ActivityFailedEvent.h"
#include "app/states/LoadingScreenActions.h"
#include "host/json/DataReader.h"
#include "templates/activity/ActivityTemplateFactory.h"
#include "templates/activity/GameLogicConstants.h"
#include "templates/hierarchy/GameHierarchyObjectTemplateFactory.h"

namespace Ombrel::Templates {
using namespace Host;

void TemplateGameManager::Describe(Description<TemplateGameManager>& d) {
  using Self = TemplateGameManager;
  d.Bases<ActivityState>()
      .Method("NextRound", &Self::NextRound)
      .Method("RetryRound", &Self::RetryRound)
      .Inject(&Self::_diContainer, &Self::_generalSettingsDeserializerService, &Self::_runtimeDataService,
              &Self::_keldraUIAudioService, &Self::_gameSetupData, &Self::_activityAnalyticsService)
      .Mark(Reads<Shared<GeneralSettings>>())
      .Mark(Reads<ActivityTransitionDefinitions>(GeneralSettings::TransitionsName));
}

Task<> TemplateGameManager::Initialize() {
  // `Outcome` hands a failure over as a value instead of throwing it, which lets the code below
  // sort it by type. The wait is tied to `_lifetime`, so cancelling that ends it even in the
  // middle of a load.
  Error error = co_await WaitFor(SetUpAndLaunch(), _lifetime).Outcome();
  if (!error || error.Is<OperationCancelledException>()) co_return;  // cancelled, it is being left already

  Log::Exception(error);
  // The type of the error alone decides the reason: a `JsonError` from any step of the setup
  // counts as `deserialization_error`, any other failure as `unknown_error`.
  if (error.Is<JsonError>()) {
    Log::Error("Couldn't deserialize activity from server, canceling activity");
    _activityAnalyticsService->DispatchActivityCancelAnalyticsEvent(CancelReasons::DeserializationError);
  } else {
    Log::Error("Unhandled exception in activity initialization, canceling activity");
    _activityAnalyticsService->DispatchActivityCancelAnalyticsEvent(CancelReasons::UnknownError);
  }
  _diContainer->Resolve<Shell::ActivityFailedEvent>()->RaiseEvent();
  CancelState();
}

// The hierarchy's back button needs the controller, and the controller's first round the hierarchy's camera layers.
Task<> TemplateGameManager::SetUpAndLaunch() {
  auto settings = _generalSettingsDeserializerService->Deserialize(_stateContainer->Configuration()->Data());
  _runtimeDataService->Init(settings);
  co_await _keldraUIAudioService->Initialize();
  co_await SetupActivityController(settings->ActivityTemplateAddressableKey);
  co_await SetupGameHierarchy();
  co_await _activityController->Initialize({this, &TemplateGameManager::OnActivityEnd});
  // Reached only once the first round is prepared. It is not awaited, so the launch doesn't wait
  // for the screen to go.
  _loadingScreenActions->DismissLoadingScreen().Forget();
  co_await _activityController->LaunchActivity();
}

Task<> TemplateGameManager::SetupActivityController(std::string key) {
  // Settings without a key get the default one; in a reading activity an empty key thus becomes
  // `DefaultActivityController`.
  if (key.empty()) key = _gameSetupData->DefaultActivityControllerAddressableKey;
  auto factory = _diContainer->Create<ActivityTemplateFactory>();
  _activityController = co_await factory->Load(key, Owner().Parent());
  // The controller can't be bound before its template is loaded. The hierarchy is set up after
  // this, so its parts can get the controller from the container.
  _diContainer->BindValue(_activityController);
  factory->Dispose();
}

Task<> TemplateGameManager::SetupGameHierarchy() {
  auto factory = _diContainer->Create<GameHierarchyObjectTemplateFactory>();
  _gameHierarchyInitializer = co_await factory->Load(_gameSetupData->GameHierarchyAddressableKey, Owner().Parent());
  co_await _gameHierarchyInitializer->Initialize();
  factory->Dispose();
}

}  // namespace Ombrel::Templates
