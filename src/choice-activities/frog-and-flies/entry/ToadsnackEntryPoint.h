#pragma once
#include "app/activity-events/ActivityFailedEvent.h"
#include "app/activity-events/ActivityState.h"
#include "app/popups/KeldraSharedPopupsService.h"
#include "app/ui/IKeldraUIAudioService.h"
#include "choice-activities/frog-and-flies/entry/ToadsnackAudio.h"
#include "choice-activities/frog-and-flies/entry/ToadsnackReporter.h"
#include "choice-activities/frog-and-flies/entry/ToadsnackVideoController.h"
#include "host/cameras/Camera.h"
#include "templates/transitions/ActivityTransitionService.h"

namespace Ombrel::Toadsnack {

// The root of the frog's scene, and its link to the app. It reads the lesson, loads its sounds and pictures, shows the
// tutorial if the first round is a video, and starts the game; if any of that fails, it cancels the activity. Of an end
// and a cancellation only the first counts.
class ToadsnackEntryPoint final : public ActivityFramework::ActivityState {
 public:
  static void Describe(Host::Description<ToadsnackEntryPoint>& d);

 private:
  void OnStart() override { CancelIfItFails(Initialize()).Forget(); }
  Host::Task<> CancelIfItFails(Host::Task<> startUp);
  Host::Task<> Await(Host::Task<> step) const { return Host::WaitFor(std::move(step), _lifetime); }

  Host::Task<> Initialize() override;
  void InitializeGame(Host::Shared<ImageLoader> imageLoader);
  Host::Task<> PlayTutorialVideo(std::string url);
  Host::Task<> ReturnFromTutorialVideo();
  Host::Task<> StartActivity();

  Host::Task<> ReplayPrompt();
  void PlayUiClickAudio();
  Host::Task<> DisplayBackPopup();
  void ShowBackButton() { _uiController->ShowBackButton(true); }

  void CompleteActivity();
  void CancelActivity();
  void Cancel(const char* reason);
  bool Conclude();  // false if it is over already

  Host::Injected<Host::Container> _container;
  Host::Injected<Shell::KeldraSharedPopupsService> _sharedPopupsService;
  Host::Injected<Shell::IKeldraUIAudioService> _uiAudioService;
  Host::Injected<Shell::ActivityFailedEvent> _activityFailedEvent;
  Host::Injected<Shell::IKeldraActivityAnalyticsService> _activityAnalyticsService;
  Host::Injected<Templates::IActivityTransitionService> _transitionService;
  Host::Injected<AddressableLoader> _addressableLoader;

  Host::Ref<ToadsnackUiController> _uiController;
  Host::Ref<ToadsnackVideoController> _videoController;
  Host::Ref<ToadsnackGame> _game;
  Host::Ref<ToadsnackSfxPlayer> _sfxPlayer;
  Host::Ref<Host::Camera> _mainCamera, _transitionCamera;
  Host::Ref<Host::SceneObject> _transitionParent;
  Host::Ref<Host::SceneObject> _screenMask;  // hides the pond until the tutorial begins

  Host::Shared<ToadsnackCoreModel> _model;
  Host::Shared<ToadsnackAudio> _audio;
  Host::Shared<ToadsnackReporter> _reporter;
  bool _isOver = false;
};

}  // namespace Ombrel::Toadsnack
