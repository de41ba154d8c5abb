/*
 * Plays the photo finale as one chain of promises. Setup must run first in a round, then the
 * pictures and captions are handed in, then PlayPhotoSequence starts the chain. It flashes three
 * times, swaps the mascots for photos at the third flash, and then turns from photo to photo,
 * where each step waits for a tap before the next may run. A last flash covers the way back. Rigs,
 * renderers, captions and animators share one index, the holder.
 */
#include "games/carousel/rewards/SpinnertextPhotoController.h"

#include "host/tweens/LookTweens.h"
#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/TweenCompletion.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

using Photos = SpinnertextPhotoController;

// Holders 0 to 5 are for the found words, so the bonus holder is 6 and the lists by holder need
// seven entries.
constexpr int BonusHolder = Photos::MostPhotos;
// Half of the six places on, so the first photo is then at the back.
constexpr int PhotoOppositeTheFirst = 3;

// Fewer pictures than photos is allowed: the holders beyond the list get null and stay plain.
template <class T>
static Shared<T> PictureAt(const std::vector<Shared<T>>& pictures, int index) {
  return index < std::ssize(pictures) ? pictures[index] : nullptr;
}

static void ShowOn(Renderer& surface, Shared<Texture> picture) {
  surface.OwnMaterial()->MapOf("_MainTex").Texture = std::move(picture);
}

void Photos::Describe(Description<Photos>& d) {
  d.Field("_photoRigs", &Photos::_photoRigs)
      .Field("_renderers", &Photos::_renderers)
      .Field("_text", &Photos::_text)
      .Field("_flashRenderer", &Photos::_flashRenderer)
      .Field("_photoButton", &Photos::_photoButton)
      .Field("_helpingHandPointer", &Photos::_helpingHandPointer)
      .Field("_bonusTextures", &Photos::_bonusTextures)
      .Field("_bonusFrameTextures", &Photos::_bonusFrameTextures)
      .Field("_bonusFrameRenderer", &Photos::_bonusFrameRenderer)
      .Mark(Injects<&Photos::_clickableFactory, &Photos::_waitPromiseService, &Photos::_helpingHand,
                    &Photos::_inactivityService, &Photos::_audioManager, &Photos::_gameAudioData,
                    &Photos::_learningAnalyticsService>());
}

// Clears the pictures as well, so SetPhotoData and SetTextData must come after it. An empty holder
// still gets a null animator, which keeps the animators in step with the rigs.
void Photos::Setup() {
  _resultCount = 0;
  _currentPhotoData = nullptr;
  _currentTextData = nullptr;
  _animators.clear();
  for (auto& holder : _photoRigs) {
    _animators.push_back(holder ? holder->GetBelow<Animator>() : nullptr);
    if (holder) holder->SetActive(false);
  }

  if (!_photoButton) return;
  // The clickable is made once and kept, so that later rounds do not add the tap handler again.
  if (!_photoClickable) {
    _photoClickable = _clickableFactory->CreateDefault(_photoButton);
    _photoClickable->ButtonClicked.Add({this, &Photos::OnPhotoTapped});
  }
  _photoButton->SetActive(false);
}

void Photos::Reset() {
  // The count is set to zero in the same step, so a second call, or the one at the start before
  // any photos, touches no rig.
  if (std::exchange(_resultCount, 0) > 0) _photoRigs.front()->SetActive(false);
}

// After the last round the screen stays white.
IPromise<> Photos::PlayPhotoSequence(int photoCount, bool includeBonus, Ref<Carousel> carousel, Ref<Camera> camera,
                                     bool isLastRound) {
  // Kept because the later steps of the chain run long after this call has returned.
  _carousel = carousel;
  _camera = camera;
  _includeBonus = includeBonus;
  _carousel->Init(GameMode::photos);
  auto spinning = _carousel->SpinToPhotos();
  _waitPromiseService->Run(0.2s)->Then(this,
                                       [this] { _audioManager->Play(_gameAudioData->SFXKeys.SfxPhotoSequenceIntro); });

  // Each flash takes 0.2s to reach white after its pause, so the third is white after about 1.65s.
  // The spin is ended and the photos are set up right then, when the white hides the change.
  return PromiseUtilities::Sequence({{this, &Photos::FlashAfter, 0.4s},
                                     {this, &Photos::FlashAfter, 0.35s},
                                     {this, &Photos::FlashAfter, 0.3s},
                                     {this, [spinning] { spinning->Resolve(); }},
                                     {this, &Photos::StartPhotoSequence, photoCount},
                                     {this, &Photos::TapThroughPhotos, photoCount},
                                     {this, &Photos::Flash, /*fadeOut=*/!isLastRound},
                                     {this, &Photos::EndPhotoSequence}});
}

// Behind the flashes

IPromise<> Photos::FlashAfter(Duration pause) {
  return _waitPromiseService->Run(pause)->Chain(this, &Photos::Flash, /*fadeOut=*/true);
}

IPromise<> Photos::Flash(bool fadeOut) {
  auto light = _flashRenderer->OwnMaterial();
  // The fade is started but not waited for, so the chain goes on at full white. It lasts 0.3s, no
  // longer than the shortest pause before another flash.
  return CompletionOf(Tweens::Tint(light, Color::White(), 0.2s))->Then(this, [=] {
    if (fadeOut) Tweens::Tint(light, Color::White().WithAlpha(0), 0.3s);
  });
}

void Photos::StartPhotoSequence(int photoCount) {
  _carousel->SetMascotsVisible(false);
  _carousel->RobotScoreboard().SetInView(false);
  _carousel->RobotScoreboard().ResetCheckmarks();
  // Must come before PlayRotateAnim, which goes by the count that is set here.
  SetPhotos(photoCount);
  _camera->Owner().Get<Animator>()->SetTrigger("PhotoSequence");
  PlayRotateAnim();
  if (_photoButton) _photoButton->SetActive(true);
  _carousel->SetRotationTo(0);
}

// The count may be at most MostPhotos: one more would use the bonus holder, which is hidden again
// at the end.
void Photos::SetPhotos(int photoCount) {
  _resultCount = photoCount;
  for (int i = 0; i < photoCount; ++i) {
    ShowOn(*_renderers[i], _currentPhotoData ? PictureAt(_currentPhotoData->Textures, i) : nullptr);
    _text[i]->Sprite = _currentTextData ? PictureAt(_currentTextData->Sprites, i) : nullptr;
    _photoRigs[i]->SetActive(true);
  }
  _photoRigs[BonusHolder]->SetActive(false);
}

void Photos::PlayRotateAnim() {
  for (int i = 0; i < _resultCount; ++i) _animators[i]->SetTrigger("Play");
  if (_includeBonus) _animators[BonusHolder]->SetTrigger("Play");
}

// Undoes what StartPhotoSequence did to the camera, the mascots, the robot and the button. The
// photos themselves are left to Reset and Setup.
void Photos::EndPhotoSequence() {
  _audioManager->StopIfPlaying(_gameAudioData->NarratorVOSharedKeys.NarrNormalYayYouEarnedASpecialPhoto);
  _camera->Owner().Get<Animator>()->SetTrigger("Reset");
  _carousel->SetMascotsVisible(true);
  _carousel->RobotScoreboard().SetInView(true);
  _carousel->SetRotationTo(0);
  if (_photoButton) _photoButton->SetActive(false);
}

// From photo to photo. A single one is both the first and the last.

IPromise<> Photos::TapThroughPhotos(int photoCount) {
  // Four photos give the steps 0, 1, 2, 3. A single one gives 0 twice, so it takes two taps.
  Promise<>::Factories steps{{this, &Photos::HandleNextPhoto, 0, Ease::OutQuad, 1.5s}};
  for (int i = 1; i < photoCount - 1; ++i) steps.push_back({this, &Photos::ChangeToPhoto, i});
  steps.push_back({this, &Photos::ChangeToPhoto, photoCount - 1});
  if (_includeBonus) steps.push_back({this, &Photos::ChangeToBonusPhoto});
  return PromiseUtilities::Sequence(steps);
}

IPromise<> Photos::ChangeToPhoto(int index) {
  _audioManager->Play(_gameAudioData->SFXKeys.SfxPhotoChange);
  return HandleNextPhoto(index, Ease::InOutSine, 0.6s);
}

IPromise<> Photos::ChangeToBonusPhoto() {
  _audioManager->Play(_gameAudioData->NarratorVOSharedKeys.NarrNormalYayYouEarnedASpecialPhoto);
  _audioManager->Play(_gameAudioData->SFXKeys.SfxExtendedPlayWin);
  // The bonus photo has taken the first one's place by now, so the carousel turns to 0. That swap
  // happens on the way to photo 3, so a bonus needs at least four photos.
  return ChangeToPhoto(0);
}

IPromise<> Photos::HandleNextPhoto(int index, Ease ease, Duration time) {
  if (index == PhotoOppositeTheFirst && _includeBonus) SwapInBonusPhoto();
  _learningAnalyticsService->LogTap(Vector2(_helpingHandPointer->Position()), /*isInteractable=*/true, "photo");
  PlayRotateAnim();
  return _carousel->RotateToPhoto(index, ease, time)->Chain(this, &Photos::WaitForTap);
}

// It takes the place of the first, while that is at the back.
void Photos::SwapInBonusPhoto() {
  _photoRigs.front()->SetActive(false);
  _photoRigs[BonusHolder]->SetActive(true);
  // One draw serves both lists, so that the picture gets the frame that belongs to it.
  int choice = The<Chance>().Int(0, std::ssize(_bonusTextures));
  ShowOn(*_renderers[BonusHolder], PictureAt(_bonusTextures, choice));
  ShowOn(*_bonusFrameRenderer, PictureAt(_bonusFrameTextures, choice));
  _text[BonusHolder]->Sprite = nullptr;
}

IPromise<> Photos::WaitForTap() {
  _helpingHand->Show(_helpingHandPointer->Position(), /*continuePulsing=*/true);
  _inactivityService->SetState(InactivityState::NarrItwTapThePhoto);
  return _photoTapPromise = Make<Promise<>>();
}

void Photos::OnPhotoTapped(Ref<Object>, Shared<ClickableEventArgs>) {
  // The promise is taken out before it is resolved, because resolving may start the next step,
  // which stores a new one. A second tap, or one during a turn, finds null and does nothing.
  auto waiting = std::exchange(_photoTapPromise, nullptr);
  if (!waiting) return;
  _helpingHand->Hide();
  _inactivityService->CancelTimer();
  waiting->Resolve();
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
