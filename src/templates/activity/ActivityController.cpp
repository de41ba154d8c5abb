/*
 * Runs an activity from its set-up through its rounds to completion or cancellation. `Initialize`
 * has to finish before `LaunchActivity`, which starts the music and the intro. From there each
 * animation's callback starts the next step, and each round controller calls
 * `DetermineNextDestination` when its round is over. Completing and cancelling both cancel
 * `_running`, so the first of them wins and later steps find it cancelled. Steps started from
 * callbacks go through `RunOrCancel`, which turns a failure into a cancelled activity.
 */
#include "templates/activity/ActivityController.h"

#include "app/activity-events/ActivityFailedEvent.h"
#include "app/analytics/AnalyticsConstants.h"
#include "host/sound/AudioClip.h"
#include "templates/activity/GameLogicConstants.h"

namespace Ombrel::Templates {
using namespace Host;
using AudioService::MixerGroupNames;

constexpr auto BackgroundMusicKey = "node_background_music";
constexpr auto CharacterIntroSequenceKey = "CharacterIntro";

void ActivityControllerBase::Describe(Description<ActivityControllerBase>& d) {
  using Self = ActivityControllerBase;
  d.Bases<IActivityController>()
      .Field("_backgroundMusicVolumeLevel", &Self::_backgroundMusicVolumeLevel)
      .Inject(&Self::_diContainer, &Self::_activityTransitionService, &Self::_runtimeDataService,
              &Self::_activityAnalyticsService, &Self::_templateCameraUtilitiesProvider, &Self::_roundTrackerService,
              &Self::_activityEvents, &Self::_audioService, &Self::_themeService, &Self::_animatedCharactersService,
              &Self::_loadingScreenActions, &Self::_beginTransitionOutEvent);
}

// The beginning

Task<> ActivityControllerBase::Initialize(Callback<> onActivityEnd) {
  Shared<GeneralSettings> settings = _runtimeDataService->GeneralSettings();
  // Template data that can't be read is logged and left unset, and the set-up goes on. Entries
  // after the first aren't looked at.
  try {
    if (!settings->ActivityTemplateData.empty()) ReadData(settings->ActivityTemplateData.front());
  } catch (const std::exception& error) {
    Log::Error("<color=white>Deserialization of TemplateData string failed. Exception was</color> {0}", error.what());
  }
  _onActivityEnd = std::move(onActivityEnd);

  co_await LoadBackgroundMusic();
  // `InitializeRound` needs this factory, so it has to exist before the first round is prepared.
  // Errors from here on go to the caller of `Initialize`, not through `RunOrCancel`.
  _roundControllerFactory = _diContainer->Create<RoundControllerFactory>();
  co_await _activityTransitionService->Init(settings->ActivityTransitionDefinitions);
  co_await OnInit();
  co_await InitializeRound();
}

Task<> ActivityControllerBase::LoadBackgroundMusic() {
  try {
    _backgroundMusicClip = co_await _themeService->LoadAssetAsync<AudioClip>(BackgroundMusicKey);
  } catch (const OperationCancelledException&) {
    // This handler must stand before the catch-all, which would otherwise log a cancelled load as
    // missing music and carry on with the set-up.
    throw;
  } catch (...) {
    Log::Exception(Error::Current());
    Log::Error("Background Music not found : node_background_music");
  }
}

Task<> ActivityControllerBase::LaunchActivity() {
  Shared<GeneralSettings> settings = _runtimeDataService->GeneralSettings();
  // Reported before the hook and the intro, so an activity that is left during its intro has a
  // start on record too.
  _activityAnalyticsService->DispatchActivityStartAnalyticsEvent(
      std::to_string(settings->ActivityId), settings->Mode, std::to_string(settings->ModuleId),
      std::to_string(settings->NodeId), Shell::ActivityAnalyticsConstants::LaunchContextRecommendationList,
      /*lessonId=*/"", settings->AdaptiveProcessData);
  _audioService->PlaySound(_backgroundMusicClip, {.MixerGroup = MixerGroupNames::BackgroundMusic,
                                                  .Loop = LoopType::SetPitch,
                                                  .Volume = _backgroundMusicVolumeLevel});
  co_await StartActivity();
  // The animation isn't awaited: this task ends while the intro plays, and the first round begins
  // from the callback.
  _activityTransitionService->TriggerIntroAnimation(nullptr,
                                                    Starting(&ActivityControllerBase::FirstRoundTransitionOnComplete),
                                                    RootOf(CameraLayers::Cutscene), RootOf(CameraLayers::Transition));
}

Task<> ActivityControllerBase::FirstRoundTransitionOnComplete() {
  co_await WaitFor(StartFirstRound(), _running);
  co_await BeginRound();
}

// From round to round

Task<> ActivityControllerBase::InitializeRound() {
  // `SetupNextRound` awaits the old round's `Deinit` without watching `_running`, so a cancel may
  // have come meanwhile. It has to stop here, before another controller is loaded.
  _running.Token().ThrowIfCancelled();
  Shared<TemplateRuntimeData> runtime = _runtimeDataService->RuntimeData();
  std::string type = runtime->RoundData().RoundControllerType;
  // `Round` counts from 0, and in round 0 there is no controller yet, so the first test keeps
  // `Round - 1` from becoming -1. With the types A, A, B, round 1 keeps the controller, while
  // round 2 compares A with B, destroys the old one and loads another.
  if (!_roundController || runtime->Rounds()[runtime->Round - 1].RoundControllerType != type) {
    if (_roundController) _roundController->Destroy();
    _roundController = co_await WaitFor(_roundControllerFactory->Load(type), _running);
  }
  _roundController->SetNextRound(Starting(&ActivityControllerBase::DetermineNextDestination));
  co_await WaitFor(_roundController->Init(), _running);

  _characterResolver = _animatedCharactersService->GetCharacterResolver(GameLogicConstants::HostCharacterKey);
  if (_characterResolver) co_await WaitFor(_characterResolver->LoadAsset(), _running);
}

Task<> ActivityControllerBase::BeginRound() {
  // Set before `StartRound`, because `DetermineNextDestination` ignores a round that isn't marked
  // as running.
  _isRoundRunning = true;
  _roundTrackerService->AnimateRound().Forget();
  return _roundController->StartRound();
}

Task<> ActivityControllerBase::DetermineNextDestination() {
  // Clearing the flag on the first call makes a second one for the same round do nothing.
  // Otherwise a debug skip that meets the round's own end would raise `Round` twice and leave out
  // a round.
  if (!std::exchange(_isRoundRunning, false)) co_return;
  co_await WaitFor(_roundController->EndRound(), _running);

  Shared<TemplateRuntimeData> runtime = _runtimeDataService->RuntimeData();
  // Raised only after `EndRound`, so the controller ends its round while the runtime data still
  // points to it. With 3 rounds, `Round` goes from 1 to 2 and a transition follows; from 2 to 3 it
  // reaches the count and the activity ends.
  ++runtime->Round;
  runtime->RetryCount = 0;
  _roundTrackerService->SetRound(runtime->Round);
  if (runtime->Round < runtime->RoundCount())
    TriggerNextRound();
  else
    co_await TriggerEndActivity();
}

void ActivityControllerBase::TriggerNextRound() {
  auto setUp = [self = Ref(this)] {
    // The task is kept instead of forgotten, because `StartNextRound` has to wait for it when
    // loading takes longer than the animation.
    if (self) self->_setupNextRoundTask = self->RunOrCancel(&ActivityControllerBase::SetupNextRound);
  };
  _activityTransitionService->TriggerTransitionAnimation(setUp, Starting(&ActivityControllerBase::StartNextRound),
                                                         RootOf(CameraLayers::Transition));
}

Task<> ActivityControllerBase::SetupNextRound() {
  // The old round is taken down first, since `InitializeRound` may destroy its controller or use
  // it again.
  co_await _roundController->Deinit();
  co_await InitializeRound();
}

Task<> ActivityControllerBase::StartNextRound() {
  // If the set-up failed, `RunOrCancel` has cancelled `_running` by the time this task is done,
  // and the round isn't begun.
  co_await WaitFor(_setupNextRoundTask, _running);
  if (auto host = _characterResolver ? _characterResolver->Character() : nullptr)
    co_await host->ActivateSequence(CharacterIntroSequenceKey, _running);
  co_await BeginRound();
}

Task<> ActivityControllerBase::TriggerDebugRetryRound() {
  return _roundController ? _roundController->RetryRound() : Task<>();
}

Task<> ActivityControllerBase::TriggerDebugNextRound() {
  // Takes the same path as a round's own end, so between rounds it has no effect.
  return RunOrCancel(&ActivityControllerBase::DetermineNextDestination);
}

// The end

Task<> ActivityControllerBase::TriggerEndActivity() {
  co_await WaitFor(EndLastRound(), _running);
  co_await WaitFor(EndActivity(), _running);
  _beginTransitionOutEvent->RaiseEvent();
  _activityTransitionService->TriggerOutroAnimation(Starting(&ActivityControllerBase::ShowLoadingScreen),
                                                    Starting(&ActivityControllerBase::CompleteActivity),
                                                    RootOf(CameraLayers::Cutscene), RootOf(CameraLayers::Transition));
}

Task<> ActivityControllerBase::ShowLoadingScreen() { return _loadingScreenActions->ShowLoadingScreen(); }

Task<> ActivityControllerBase::CompleteActivity() {
  // Cancelled first, so that a `CancelActivity` from now on returns at once. The end is announced
  // last, after the round and the services have been cleaned up.
  _running.Cancel();
  co_await DeinitRound();
  _activityAnalyticsService->DispatchActivityCompleteAnalyticsEvent();
  CleanupActivity();
  _onActivityEnd();
}

Task<> ActivityControllerBase::CancelActivity() { return Cancel(CancelReasons::PlayerQuit); }

Task<> ActivityControllerBase::Cancel(std::string reason) {
  if (_running.IsCancelled()) co_return;
  _running.Cancel();
  _activityAnalyticsService->DispatchActivityCancelAnalyticsEvent(reason);
  // The player's own leaving isn't a failure. For other reasons the failure is announced before
  // the cancel event.
  if (reason != CancelReasons::PlayerQuit) _diContainer->Resolve<Shell::ActivityFailedEvent>()->RaiseEvent();
  _activityEvents->ActivityCancelEvent->RaiseEvent();
  co_await DeinitRound();
  CleanupActivity();
}

// A round that can't be taken down must not keep the activity from ending.
Task<> ActivityControllerBase::DeinitRound() {
  if (!_roundController) co_return;
  if (Error error = co_await _roundController->Deinit().Outcome()) Log::Exception(error);
}

void ActivityControllerBase::CleanupActivity() {
  if (!_audioService || !_runtimeDataService) return;  // the scene has gone meanwhile, and its services with it
  _audioService->StopMixerChannel(MixerGroupNames::BackgroundMusic);
  _roundTrackerService->DeInitialize();
  _runtimeDataService->Deinit();
}

// Steps that nobody awaits

Callback<> ActivityControllerBase::Starting(Step step) {
  // `Ref` doesn't keep the controller alive: a callback that comes after its destruction finds it
  // null and does nothing.
  return [self = Ref(this), step] {
    if (self) self->RunOrCancel(step).Forget();
  };
}

// After a failed step nothing else would begin, and the child would sit in front of a dead screen.
Task<> ActivityControllerBase::RunOrCancel(Step step) {
  if (_running.IsCancelled()) co_return;
  // Holds the error beyond the handlers, because C++ doesn't allow `co_await` inside a catch block
  // and `Cancel` has to be awaited.
  Error error;
  try {
    co_await (this->*step)();
  } catch (const OperationCancelledException&) {
  } catch (...) {
    error = Error::Current();
  }
  // A step that was cancelled leaves `error` empty. Errors that come while the component itself is
  // going down are dropped as well.
  if (!error || _lifetime.IsCancelled()) co_return;
  Log::Exception(error);
  co_await Cancel(CancelReasons::UnknownError);
}

Ref<SceneObject> ActivityControllerBase::RootOf(const char* cameraLayer) const {
  return _templateCameraUtilitiesProvider->GetRootParentTransformForCameraLayer(cameraLayer);
}

}  // namespace Ombrel::Templates
