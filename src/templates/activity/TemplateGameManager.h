#pragma once
#include "app/activity-events/ActivityState.h"
#include "app/analytics/IKeldraActivityAnalyticsService.h"
#include "app/ui/IKeldraUIAudioService.h"
#include "templates/activity/GameSetupData.h"
#include "templates/activity/IActivityController.h"
#include "templates/hierarchy/IGameHierarchyInitializer.h"
#include "templates/settings/GeneralSettingsDeserializerService.h"
#include "templates/settings/RuntimeDataService.h"

namespace Ombrel::Templates {

// The root of a template activity's scene. It turns the state's settings into an activity controller and a game
// hierarchy, and launches the activity; if any of that fails, it cancels it.
class TemplateGameManager final : public ActivityFramework::ActivityState {
 public:
  static void Describe(Host::Description<TemplateGameManager>& d);

  Host::Task<> Initialize() override;  // never fails

  // For debug controls.
  void NextRound() { _activityController->TriggerDebugNextRound().Forget(); }
  void RetryRound() { _activityController->TriggerDebugRetryRound().Forget(); }

 private:
  void OnStart() override { Initialize().Forget(); }

  Host::Task<> SetUpAndLaunch();
  Host::Task<> SetupActivityController(std::string overrideActivityControllerAddressableKey);
  Host::Task<> SetupGameHierarchy();
  void OnActivityEnd() { EndState(); }

  Host::Injected<Host::Container> _diContainer;
  Host::Injected<IGeneralSettingsDeserializerService> _generalSettingsDeserializerService;
  Host::Injected<IRuntimeDataService> _runtimeDataService;
  Host::Injected<Shell::IKeldraUIAudioService> _keldraUIAudioService;
  Host::Injected<GameSetupData> _gameSetupData;
  Host::Injected<Shell::IKeldraActivityAnalyticsService> _activityAnalyticsService;
  Host::Ref<IActivityController> _activityController;
  Host::Ref<IGameHierarchyInitializer> _gameHierarchyInitializer;
};

}  // namespace Ombrel::Templates
