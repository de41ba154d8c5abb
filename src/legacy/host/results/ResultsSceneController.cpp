/*
 * Plays the results scene. Setup seats the audience, chooses the activity's box and starts the
 * timeline, then either takes results that are already known or waits for them. The celebration
 * needs both the reveal point and the results: OnRevealPoint starts it if the results came first,
 * OnResultsArrived if the timeline was already holding. The results also decide which audio tracks
 * are silenced, how many stars fill and how the characters react. The continue button ends the
 * screen by raising ResultsSceneCompleted.
 */
#include "legacy/host/results/ResultsSceneController.h"

#include "host/frame/Frames.h"
#include "host/sound/AudioTrack.h"
#include "legacy/host/results/EventTriggerTrack.h"
#include "legacy/util/scene/TransformExtensions.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Results {

using namespace Activities::Payloads;

void ResultsSceneController::Describe(Description<ResultsSceneController>& d) {
  using Self = ResultsSceneController;
  d.Bases<Controller>().Mark(Injects<&Self::_remoteAssetService, &Self::_cdnService, &Self::_cdnRequestFactory,
                                     &Self::_logService, &Self::_transitionService, &Self::_animatedTextureFactory,
                                     &Self::_shadowFactory, &Self::_activityService>());
}

IPromise<> ResultsSceneController::Setup(const StartResponse& activityStartResponse, TileSetupInfo& tileSetupInfo,
                                         VoxlingSetupInfo& voxlingSetupInfo,
                                         const Shared<ShadowSetupInfo>& shadowSetupInfo) {
  auto root = View()->ResultsSceneObjectTemplate;
  // The factory is set up before Seat and SetupGameBox, which both create shadows with it.
  _shadowFactory->Setup(root, shadowSetupInfo);
  ResultsSceneCompleted.Clear();

  Seat(*View()->VoxlingLocatorParent, *voxlingSetupInfo.SetupData());
  Seat(*View()->TilesLocatorParent, *tileSetupInfo.SetupData());
  Run(LookUp());
  SetupGameBox(activityStartResponse);

  _director = root->Get<TimelinePlayer>();
  _director->OwnTimeline();  // the next screen must find all its tracks again
  _director->Play();
  InstallPauseTrigger();

  // Results known beforehand are applied at once. _director is already set here, as
  // OnResultsArrived needs it.
  if (auto gameEnd = _transitionService->EndEventArgs())
    OnResultsArrived(gameEnd, false);
  else
    _transitionService->OnGameEndComplete.Add({this, &ResultsSceneController::OnResultsArrived});
  return Promise<>::Resolved();
}

// Stops what Seat started for the characters: their shadows and their animated textures.
void ResultsSceneController::Dispose() {
  for (auto& shadow : _shadowControllers) shadow->SetIsEnabled(false);
  for (auto& textures : _animatedTextureControllers) textures->Dispose();
}

// The audience and the box

void ResultsSceneController::Seat(SceneObject& locatorParent, const Characters::CharacterSetupData& data) {
  locatorParent.SetActive(true);
  for (auto& locator : locatorParent.Children()) {
    // The character sits in its locator as the first child.
    auto character = locator->Child(0);
    _shadowControllers.push_back(
        _shadowFactory->Create(character, Make<ShadowModel>(data.ShadowViewData), /*isRound=*/true));
    _shadowControllers.back()->SetIsEnabled(true);
    _animatedTextureControllers.push_back(_animatedTextureFactory->Create(character, data.AnimatedTextureSetupData));
    _animatedTextureControllers.back()->Run();
  }
  std::ranges::copy(locatorParent.GetAllBelow<Animator>(), std::back_inserter(_characterAnimators));
}

void ResultsSceneController::SetupGameBox(const StartResponse& activityStartResponse) {
  auto activity = activityStartResponse ? activityStartResponse->ActivityInfo().As<ActivityDataPayload>() : nullptr;
  // Without a start response, or with one that holds no activity data, the screen goes on with
  // both boxes hidden.
  if (!activity) return View()->HideActivityBox();
  View()->ShowActivityBox(activity->ActivityType);
  // An activity that is neither book nor game has no box, so there is no sound and no download for
  // it.
  if (!View()->ActiveActivityBox) return;

  Run(PlayBoxFall());
  auto download = [this](const std::optional<Address>& address) {
    return _remoteAssetService->RequestTexture(AssetServices::V1::Core::RemoteAssetRequest(*address));
  };
  // The box stays hidden until the picture is here. A failure to find its address or to download
  // it ends in OnBoxTextureFailed.
  _cdnService->GetUrl(_cdnRequestFactory->Create("GameAssets/Textures", activity->ActivityBoxTextureUrl))
      ->Chain(this, download)
      ->Then(View(), &IResultsSceneView::SetBoxTexture)
      ->Catch(this, &ResultsSceneController::OnBoxTextureFailed);
  _shadowFactory->Create(View()->ActiveActivityBox, "GameBox", /*isRound=*/false);
}

void ResultsSceneController::OnBoxTextureFailed(const Error& error) {
  LogAndReport(*_logService, *_activityService, "ActivityImage failed to load. Exception: " + error.Text());
  View()->HideActivityBox();
}

// The timeline

void ResultsSceneController::InstallPauseTrigger() {
  auto track = _director->Timeline()->FindTrack("Event Trigger Track");
  // A timeline without this track plays on without a hold.
  if (!track) return;
  track->Clips().at(0)->Content.As<EventTriggerAsset>()->AssignTrigger({this, &ResultsSceneController::OnRevealPoint});
  RebuildTimeline();
}

void ResultsSceneController::SilenceAudioTrack(std::string_view name) {
  // Takes the first clip out of each audio track of this name. The Shared copy keeps the clip
  // alive while the list it came from changes.
  for (auto& track : _director->Timeline()->AllTracks())
    if (track->Name == name && track.As<AudioTrack>() && !track->Clips().empty())
      track->RemoveClip(Shared(track->Clips().front()));
  RebuildTimeline();
}

void ResultsSceneController::RebuildTimeline() {
  // Follows each edit of the timeline, from InstallPauseTrigger and from SilenceAudioTrack.
  _director->Evaluate();
  _director->Rebuild();
}

void ResultsSceneController::OnRevealPoint() {
  // The trigger is installed in Setup and again when the results arrive; the flag lets just the
  // first hit count.
  if (std::exchange(_didHitEventTriggerCallback, true)) return;
  View()->DrumRollSFX->Play();
  if (_stillWaitingForEndEventArgs)
    _director->Pause();
  else
    Run(Celebrate());
}

void ResultsSceneController::OnResultsArrived(ReadingGameEnd gameEnd, bool) {
  // Removed before anything else, so later results don't change this screen.
  _transitionService->OnGameEndComplete.Remove({this, &ResultsSceneController::OnResultsArrived});
  if (!_director) return;
  ApplyResults(*gameEnd->AdaptiveScoringResults);
  InstallPauseTrigger();
  // Checked before the flag below is cleared. If the reveal point was hit while waiting, the
  // celebration starts here; otherwise OnRevealPoint will start it.
  if (_didHitEventTriggerCallback && _stillWaitingForEndEventArgs) Run(Celebrate());
  _stillWaitingForEndEventArgs = false;
  _director->Resume();
}

void ResultsSceneController::ApplyResults(const AdaptiveScoringResultsPayload& results) {
  _starsEarned = results.StarsEarned;
  // Three stars keep "VO_GoodJob"; one or two keep "VO_KeepPracticing".
  SilenceAudioTrack(_starsEarned == 3 ? "VO_KeepPracticing" : "VO_GoodJob");

  View()->FillStars(_starsEarned);
  // One star silences the sounds of the second and third star, two stars just that of the third.
  if (_starsEarned == 1) SilenceAudioTrack("Star_2");
  if (_starsEarned == 1 || _starsEarned == 2) SilenceAudioTrack("Star_3");

  for (int i = 0; auto& animator : _characterAnimators) {
    // The animators count from zero: three stars give 2. Version alternates 0, 1, 0, 1 along the
    // list, so neighbours differ.
    animator->SetFloat("StarCount", static_cast<float>(_starsEarned - 1));
    animator->SetFloat("Version", static_cast<float>(i++ % 2));
  }

  View()->TicketValue->SetText(std::to_string(results.TicketsEarned));
  // Nothing listens to the button before the results are applied, so the child can't go on
  // earlier.
  View()->ContinueButton->Clicked.Add({this, &ResultsSceneController::OnContinueClicked});
}

void ResultsSceneController::OnContinueClicked() {
  // The slow fade of the cheer must end first, or two routines would set the same volume.
  The<Routines>().Kill(_cheerFade);
  Run(FadeVoxlingCelebration(0, 0.25s, 0s));
  // A second tap during the animation finds no handler, so completion is raised once.
  View()->ContinueButton->Clicked.Clear();
  TransformExtensions::PopOpen(Ref(View()->ContinueButton->Owner()), Vector3(1), 1.2f, 0.25s)->Then(this, [this] {
    ResultsSceneCompleted.Raise();
  });
}

// What happens in time

void ResultsSceneController::TriggerAudience(const std::string& trigger, float longestDelay) {
  // A random delay for each animator keeps the audience from moving in step.
  for (auto& animator : _characterAnimators)
    Run(Trigger(animator, trigger, Duration(The<Chance>().Float(0, longestDelay))));
}

// The animator and the trigger are taken by value, because the routine goes on after the caller's
// arguments are gone.
Routine ResultsSceneController::Trigger(Ref<Animator> animator, std::string trigger, Duration delay) {
  co_yield delay;
  animator->SetTrigger(trigger);
}

Routine ResultsSceneController::PlayBoxFall() {
  co_yield 0.5s;
  View()->BoxFallSFX->Play();
}

Routine ResultsSceneController::LookUp() {
  co_yield 2s;
  TriggerAudience("LookUp", 0.5f);
  co_yield 0.5s;
  // Comes 2.5 s after the start, when the longest random delay of 0.5 s is over.
  View()->VoxlingLookUpSFX->Play();
}

Routine ResultsSceneController::Celebrate() {
  co_yield 2s;
  auto view = View();
  view->PlayConfetti(_starsEarned);
  TriggerAudience("Celebrate", 0.35f);
  _voxlingCelebrationSFX = _starsEarned == 3   ? view->VoxlingCheer3StarSFX
                           : _starsEarned == 2 ? view->VoxlingCheer2StarSFX
                                               : view->VoxlingCheer1StarSFX;
  _voxlingCelebrationSFX->Play();
  // The handle is kept so that OnContinueClicked can stop this fade.
  _cheerFade = The<Routines>().Run(FadeVoxlingCelebration(0.25f, 1s, 8s));
  view->DrumRollSFX->Stop();
  view->CrashSFX->Play();
}

Routine ResultsSceneController::FadeVoxlingCelebration(float targetVolume, Duration time, Duration delay) {
  if (!_voxlingCelebrationSFX) co_return;
  co_yield delay;
  // Read after the delay, so the fade begins at the volume of that moment.
  float start = _voxlingCelebrationSFX->Volume();
  for (Duration elapsed{}; elapsed < time;) {
    elapsed += The<Frames>().Delta();
    // The cap makes the last step land on the target. With 0.1 s frames and a time of 0.25 s, the
    // share goes 0.4, 0.8, then 1 instead of 1.2.
    _voxlingCelebrationSFX->SetVolume(
        std::lerp(start, targetVolume, std::min(1.f, static_cast<float>(elapsed / time))));
    // Without this yield the whole fade would run within one frame.
    co_yield 0s;
  }
}

}  // namespace Ombrel::Keldra::Reading::Results
