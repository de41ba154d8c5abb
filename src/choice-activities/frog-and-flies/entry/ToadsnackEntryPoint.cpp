/*
 * Takes the activity from its lesson data to its end. Initialize builds the model, loads sounds
 * and pictures and wires the game, then either plays the tutorial or goes straight to
 * StartActivity; after a tutorial, ReturnFromTutorialVideo leads there. Its steps are mostly
 * awaited together with the scene's lifetime, so leaving the scene ends them as cancelled.
 * Completion, the player's exit and a failed start all pass through Conclude, which lets one of
 * them through.
 */
#include "choice-activities/frog-and-flies/entry/ToadsnackEntryPoint.h"

#include "app/ui/KeldraUIKeys.h"
#include "host/json/DataReader.h"
#include "templates/activity/GameLogicConstants.h"

namespace Ombrel::Toadsnack {
using namespace Host;
using Templates::CancelReasons;

void ToadsnackEntryPoint::Describe(Description<ToadsnackEntryPoint>& d) {
  using Self = ToadsnackEntryPoint;
  d.Bases<ActivityState>()
      .Field("_uiController", &Self::_uiController)
      .Field("_videoController", &Self::_videoController)
      .Field("_game", &Self::_game)
      .Field("_sfxPlayer", &Self::_sfxPlayer)
      .Field("_mainCamera", &Self::_mainCamera)
      .Field("_transitionCamera", &Self::_transitionCamera)
      .Field("_transitionParent", &Self::_transitionParent)
      .Field("_screenMask", &Self::_screenMask)
      .Inject(&Self::_container, &Self::_sharedPopupsService, &Self::_uiAudioService, &Self::_activityFailedEvent,
              &Self::_activityAnalyticsService, &Self::_transitionService, &Self::_addressableLoader)
      .Mark(Reads<ToadsnackPayload>())
      .Mark(Reads<Templates::ActivityTransitionDefinitions>("ActivityTransitionDefinitions"));
}

// Starting

Task<> ToadsnackEntryPoint::CancelIfItFails(Task<> startUp) {
  // Outcome hands over the error as a value instead of throwing it, so success, cancellation and
  // failure can be told apart here.
  Error error = co_await startUp.Outcome();
  if (!error || error.Is<OperationCancelledException>()) co_return;  // cancelled, it is being left already
  Log::Exception(error);
  _loadingScreenActions->DismissLoadingScreen().Forget();
  // Must come before Cancel, which sets _isOver. If the player has left already, the failure is
  // logged but not announced.
  if (!_isOver) _activityFailedEvent->RaiseEvent();
  Cancel(error.Is<JsonError>() ? CancelReasons::DeserializationError : CancelReasons::UnknownError);
}

Task<> ToadsnackEntryPoint::Initialize() {
  co_await Await(_uiAudioService->Initialize());
  // The model is made from the raw lesson, and what is loaded below is taken from its data, so it
  // has to come first.
  _model = Make<ToadsnackCoreModel>(_stateContainer->Configuration()->Data());

  _audio = _container->Create<ToadsnackAudio>();
  _audio->Serve(*_sfxPlayer);
  _sfxPlayer->Initialize(_addressableLoader);
  co_await Await(_sfxPlayer->LoadFrogSounds());
  co_await Await(_sfxPlayer->LoadVoClips(_model->Data.VoAddresses));
  auto imageLoader = Make<ImageLoader>(_addressableLoader);
  co_await Await(imageLoader->LoadImages(_model->Data.ImageAddresses));
  co_await Await(_transitionService->Init(_model->Data.Payload.ActivityTransitionDefinitions));
  // The game is set up before the tutorial plays, so that it is ready when the film gives way to
  // it.
  InitializeGame(imageLoader);

  if (_model->IsCurrentRoundVideoRound()) co_return co_await PlayTutorialVideo(_model->CurrentRoundVideoUrl());
  _screenMask->SetActive(false);
  co_await Await(_loadingScreenActions->DismissLoadingScreen());
  co_await StartActivity();
}

void ToadsnackEntryPoint::InitializeGame(Shared<ImageLoader> imageLoader) {
  using Self = ToadsnackEntryPoint;
  _uiController->OnCancelActivity.Add({this, &Self::CancelActivity});
  _uiController->OnReplayPressed.Add({this, &Self::ReplayPrompt});
  _uiController->PlayClickAudioEvent.Add({this, &Self::PlayUiClickAudio});
  _uiController->DisplayBackPopupEvent.Add({this, &Self::DisplayBackPopup});
  _uiController->Initialize(_model->Data.DefaultRoundCount);

  _model->SetUpRoundOne();
  // The reporter needs the model with its first round set up, and follows the game before that is
  // initialized, so that it hears its events from the start.
  _reporter = _container->Create<ToadsnackReporter>(_model);
  _reporter->Follow(*_game, *_uiController);
  _game->OnCompleteActivity.Add({this, &Self::CompleteActivity});
  _game->Initialize(_model, imageLoader);
  _activityEvents->PauseEvent->Register({_game, &ToadsnackGame::OnPause});
}

Task<> ToadsnackEntryPoint::PlayTutorialVideo(std::string url) {
  _mainCamera->RemoveOverlay(_transitionCamera);  // the player's camera joins the stack, and must lie below it
  co_await _videoController->Initialize();
  _mainCamera->AddOverlay(_transitionCamera);

  _screenMask->SetActive(true);
  co_await _videoController->SetVideoUrl(url);
  co_await Await(_loadingScreenActions->DismissLoadingScreen());
  _screenMask->SetActive(false);
  // Added before the film plays, so that its return cannot be missed.
  _videoController->OnReturnFromVideo.Add({this, &ToadsnackEntryPoint::ReturnFromTutorialVideo});
  co_await _videoController->PlayVideo(url);
}

Task<> ToadsnackEntryPoint::ReturnFromTutorialVideo() {
  // Removed at once, so that a second return cannot start the activity twice.
  _videoController->OnReturnFromVideo.Remove({this, &ToadsnackEntryPoint::ReturnFromTutorialVideo});
  // The transition tells its end through a callback, and the task source turns that into something
  // to await. The film is hidden by the transition itself, through the first function it is given.
  TaskSource<> transition;
  _transitionService->TriggerTransitionAnimation(
      {_videoController, &ToadsnackVideoController::HideVideoPlayer}, [transition] { transition.Complete(); },
      _transitionParent);
  co_await Await(transition.Task());
  // This runs from the video's event and not inside the task that OnStart guards, so a failure to
  // start needs its own guard.
  co_await CancelIfItFails(StartActivity());
}

Task<> ToadsnackEntryPoint::StartActivity() {
  // The activity may have been cancelled during the start-up, and must then not be reported as
  // started.
  if (_isOver) co_return;
  _reporter->DispatchActivityStartAnalyticsEvent();
  StartState();
  co_await Await(_audio->PlayMusic(FrogSoundAddresses::toad_snack_music));
  co_await Await(_audio->PlayAmbientSound(FrogSoundAddresses::toad_snack_water_bg_sfx));
  // Not awaited, so the start-up counts as done without waiting for the round to be played.
  _game->StartFirstRound().Forget();
}

// The buttons

Task<> ToadsnackEntryPoint::ReplayPrompt() {
  return _game->PlayInstructions(/*startInactiveTimer=*/true, /*cancelInactiveTimer=*/true);
}

void ToadsnackEntryPoint::PlayUiClickAudio() { _uiAudioService->Play(Shell::KeldraUIAudioIds::AudioClick); }

Task<> ToadsnackEntryPoint::DisplayBackPopup() {
  if (_isOver) return {};
  return _sharedPopupsService->DisplayActivityExitPopup({this, &ToadsnackEntryPoint::CancelActivity},
                                                        {this, &ToadsnackEntryPoint::ShowBackButton});
}

// Ending

void ToadsnackEntryPoint::CompleteActivity() {
  if (!Conclude()) return;
  // Sent to the service directly, because Conclude has just silenced the reporter.
  _activityAnalyticsService->DispatchActivityCompleteAnalyticsEvent();
  EndState();
}

void ToadsnackEntryPoint::CancelActivity() { Cancel(CancelReasons::PlayerQuit); }

void ToadsnackEntryPoint::Cancel(const char* reason) {
  if (!Conclude()) return;
  _activityAnalyticsService->DispatchActivityCancelAnalyticsEvent(reason);
  CancelState();
}

// The reporter is still null if the start-up failed before the game was set up. The exchange gives
// back the old value: after a completion, a late cancellation gets false and sends nothing.
bool ToadsnackEntryPoint::Conclude() {
  if (_reporter) _reporter->FallSilent();
  return !std::exchange(_isOver, true);
}

}  // namespace Ombrel::Toadsnack
