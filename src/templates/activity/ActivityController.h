#pragma once
#include "app/activity-events/ActivityEvents.h"
#include "app/analytics/IKeldraActivityAnalyticsService.h"
#include "app/audio/AudioService.h"
#include "app/states/LoadingScreenActions.h"
#include "host/json/DataReader.h"
#include "presentation/characters/AnimatedCharactersService.h"
#include "templates/activity/BeginTransitionOutEvent.h"
#include "templates/activity/IActivityController.h"
#include "templates/rounds/RoundControllerFactory.h"
#include "templates/settings/RuntimeDataService.h"
#include "templates/tracker/RoundTrackerService.h"
#include "templates/transitions/ActivityTransitionService.h"

namespace Ombrel::Templates {

// The course of every template activity: intro, rounds with a transition between them, outro. Consecutive rounds of
// one type share a round controller. Subclasses derive from `ActivityController` and add to it through five hooks.
class ActivityControllerBase : public Host::Component, public virtual IActivityController {
 public:
  static void Describe(Host::Description<ActivityControllerBase>& d);

  Host::Task<> Initialize(Host::Callback<> onActivityEnd) final;
  Host::Task<> LaunchActivity() final;
  Host::Task<> TriggerDebugRetryRound() final;
  Host::Task<> TriggerDebugNextRound() final;
  Host::Task<> CancelActivity() final;

 protected:
  virtual Host::Task<> OnInit() { return {}; }           // before the first round is prepared
  virtual Host::Task<> StartActivity() { return {}; }    // before the intro
  virtual Host::Task<> StartFirstRound() { return {}; }  // after the intro
  virtual Host::Task<> EndLastRound() { return {}; }
  virtual Host::Task<> EndActivity() { return {}; }  // before the outro; not if it is cancelled

  virtual void ReadData(const Host::Json& json) = 0;

 private:
  using Step = Host::Task<> (ActivityControllerBase::*)();

  Host::Callback<> Starting(Step step);
  Host::Task<> RunOrCancel(Step step);

  Host::Task<> LoadBackgroundMusic();
  Host::Task<> InitializeRound();
  Host::Task<> FirstRoundTransitionOnComplete();
  Host::Task<> BeginRound();
  Host::Task<> DetermineNextDestination();
  void TriggerNextRound();
  Host::Task<> SetupNextRound();
  Host::Task<> StartNextRound();
  Host::Task<> TriggerEndActivity();
  Host::Task<> ShowLoadingScreen();
  Host::Task<> CompleteActivity();
  Host::Task<> Cancel(std::string reason);
  Host::Task<> DeinitRound();
  void CleanupActivity();

  Host::Ref<Host::SceneObject> RootOf(const char* cameraLayer) const;

  Host::Injected<Host::Container> _diContainer;
  Host::Injected<IActivityTransitionService> _activityTransitionService;
  Host::Injected<IRuntimeDataService> _runtimeDataService;
  Host::Injected<Shell::IKeldraActivityAnalyticsService> _activityAnalyticsService;
  Host::Injected<ITemplateCameraUtilitiesProvider> _templateCameraUtilitiesProvider;
  Host::Injected<RoundTrackerService> _roundTrackerService;
  Host::Injected<ActivityFramework::ActivityEvents> _activityEvents;
  Host::Injected<BeginTransitionOutEvent> _beginTransitionOutEvent;
  Host::Injected<AudioService::AudioService> _audioService;
  Host::Injected<ThemeService::ThemeService> _themeService;
  Host::Injected<AnimatedCharacters::AnimatedCharactersService> _animatedCharactersService;
  Host::Injected<ApplicationStateLoader::Loading::LoadingScreenActions> _loadingScreenActions;

  float _backgroundMusicVolumeLevel = 0.1f;

  Host::Callback<> _onActivityEnd;
  Host::Shared<RoundControllerFactory> _roundControllerFactory;
  Host::Ref<IRoundController> _roundController;
  Host::Shared<Host::AudioClip> _backgroundMusicClip;
  Host::Task<> _setupNextRoundTask;
  Host::Ref<AnimatedCharacters::Resolvers::ICharacterResolver> _characterResolver;
  bool _isRoundRunning = false;
  Host::CancelSource _running = Host::CancelSource::LinkedTo({_lifetime});  // until it is completed or cancelled
};

// An activity controller with data of its own: the first entry of the settings' "ActivityTemplateData".
template <class TTemplateData>
class ActivityController : public ActivityControllerBase {
 public:
  static void Describe(Host::Description<ActivityController>& d) {
    d.template Bases<ActivityControllerBase>().Mark(
        Host::Reads<std::vector<std::optional<TTemplateData>>>("ActivityTemplateData"));
  }

 protected:
  std::optional<TTemplateData> _data;  // none if there is none, or it can't be read

 private:
  void ReadData(const Host::Json& json) final { _data = Host::Read<std::optional<TTemplateData>>(json); }
};

struct EmptyActivityControllerData {
  static void Describe(Host::Description<EmptyActivityControllerData>&) {}
};

}  // namespace Ombrel::Templates
