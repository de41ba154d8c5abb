/*
 * Holds the state of one results screen, from Setup to the tap on the continue button. The
 * timeline's reveal point and the game's results can come in either order, and two flags remember
 * which has come, so the celebration starts when both have. Whatever takes time is a routine that
 * runs on after the call that started it.
 */
#pragma once
#include "host/animators/Animator.h"
#include "host/tasks/Routines.h"
#include "host/timelines/TimelinePlayer.h"
#include "legacy/framework/assets/RemoteAssetService.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/game-kit/characters/SetupInfos.h"
#include "legacy/host/results/ResultsSceneView.h"
#include "legacy/sdk/ErrorReporting.h"
#include "legacy/sdk/lifecycle/ReadingTransitionService.h"
#include "legacy/web/cdn/CDNService.h"

namespace Ombrel::Keldra::Reading::Results {

// The reward after a game: its box falls onto a stand, tiles and Voxlings look up, a drum rolls. The timeline holds
// there until the platform has told the stars; then they light up, and everybody cheers.
class ResultsSceneController final : public BrambletMVC::Core::Controller<IResultsSceneView> {
 public:
  using StartResponse = Host::Shared<Activities::Payloads::ReadingActivityStartResponse<>>;
  static void Describe(Host::Description<ResultsSceneController>& d);

  // Returns a resolved promise without waiting for the box picture or the results, which may come
  // later.
  IPromise<> Setup(const StartResponse& activityStartResponse, TileSetupInfo& tileSetupInfo,
                   VoxlingSetupInfo& voxlingSetupInfo, const Host::Shared<ShadowSetupInfo>& shadowSetupInfo);
  void Dispose() override;

  // Raised after the continue button's animation. Subscribe after Setup, which clears it.
  Host::Event<> ResultsSceneCompleted;

 private:
  void Seat(Host::SceneObject& locatorParent, const Characters::CharacterSetupData& data);
  void SetupGameBox(const StartResponse& activityStartResponse);
  void OnBoxTextureFailed(const Host::Error& error);

  void InstallPauseTrigger();
  void SilenceAudioTrack(std::string_view name);
  void RebuildTimeline();
  void OnRevealPoint();
  void OnResultsArrived(ReadingGameEnd gameEnd, bool forcesNextActivity);
  void ApplyResults(const Activities::Payloads::AdaptiveScoringResultsPayload& results);
  void OnContinueClicked();

  // Drops the handle, so a routine started here can't be killed later. Celebrate starts its fade
  // without this helper for that reason.
  static void Run(Host::Routine routine) { Host::The<Host::Routines>().Run(std::move(routine)); }
  void TriggerAudience(const std::string& trigger, float longestDelay);
  Host::Routine Trigger(Host::Ref<Host::Animator> animator, std::string trigger, Host::Duration delay);
  Host::Routine PlayBoxFall();
  Host::Routine LookUp();
  Host::Routine Celebrate();
  Host::Routine FadeVoxlingCelebration(float targetVolume, Host::Duration time, Host::Duration delay);

  Host::Injected<AssetServices::V1::Interfaces::IRemoteAssetService> _remoteAssetService;
  Host::Injected<CDNServices::V1::Interfaces::ICDNService> _cdnService;
  Host::Injected<CDNServices::V1::Interfaces::ICDNRequestFactory> _cdnRequestFactory;
  Host::Injected<ILogService> _logService;
  Host::Injected<IReadingTransitionService> _transitionService;
  Host::Injected<IAnimatedTextureFactory> _animatedTextureFactory;
  Host::Injected<IShadowFactory> _shadowFactory;
  Host::Injected<IReadingActivityService> _activityService;

  Host::Ref<Host::TimelinePlayer> _director;
  std::vector<Host::Shared<IShadowController>> _shadowControllers;
  std::vector<Host::Shared<IAnimatedTextureController>> _animatedTextureControllers;
  // Voxlings come first, then tiles, as Setup seats them. The place in this list decides an
  // animator's Version.
  std::vector<Host::Ref<Host::Animator>> _characterAnimators;
  // Set by ApplyResults, and read by Celebrate for the confetti and the cheer.
  int _starsEarned = 0;
  // The timeline is paused just when the reveal point is hit while the first flag is still true.
  bool _stillWaitingForEndEventArgs = true, _didHitEventTriggerCallback = false;
  // Empty until Celebrate chooses the cheer; a fade asked for before that ends at once.
  Host::Ref<Host::AudioSource> _voxlingCelebrationSFX;
  Host::RoutineHandle _cheerFade;
};

using IResultsSceneController = ResultsSceneController;

}  // namespace Ombrel::Keldra::Reading::Results
