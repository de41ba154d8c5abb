/*
 * Opens a word's card over the page and shuts it again. The button starts the card and is ended by
 * the card's `OnEnded`, not by its own `StartTask`. The card pops open, plays its sound and then
 * waits for a reason to close: the end of the sound while nobody holds it, a tap on the
 * background, a release or a cancel. All of these meet in `EndTask`, where `_isClosing` lets one
 * through.
 */
#include "book-player/features/vocabulary/VocabPopOver.h"

#include "book-player/util/OwnCanvas.h"
#include "book-player/util/TweenAnimationExtensions.h"
#include "host/tweens/LookTweens.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;
using namespace TweenAnimationExtensions;

constexpr float PopOverDimming = 0.6f, Bulge = 1.1f;
constexpr Duration PopOverTime = 0.32s;

void VocabPopOverContent::Describe(Description<VocabPopOverContent>& d) {
  using Self = VocabPopOverContent;
  d.Bases<PageFeature>()
      .Field("_popUp", &Self::_popUp)
      .Field("_dimmingBackground", &Self::_dimmingBackground)
      .Field("_interactableHandler", &Self::_interactableHandler)
      .Field("_audioClip", &Self::_audioClip)
      .Inject(&Self::_audioService);
}

Task<> VocabPopOverContent::Initialize() {
  // Scale and alpha are set at once, so the fade in `SetOpen` starts from nothing and no dimming
  // flashes up with the page.
  _popUp->Owner().SetLocalScale(Vector3(0));
  _dimmingBackground->TargetGraphic()->SetAlpha(0);
  _dimmingBackground->SetInteractable(false);
  SetOpen(false);

  // `Cancel` is virtual, so a tap runs the override below and closes the card.
  _dimmingBackground->Clicked.Add({this, &PageFeature::Cancel});
  _interactableHandler->PointerDown = {this, &VocabPopOverContent::OnPressed};
  _interactableHandler->PointerUp = {this, &VocabPopOverContent::OnReleased};
  GiveOwnTappableCanvas(_dimmingBackground->Owner());
  GiveOwnTappableCanvas(_popUp->Owner());
  return {};
}

Task<> VocabPopOverContent::StartTask() {
  co_await PageFeature::StartTask();
  CancelToken token = CancellationToken;
  SetOpen(true);
  co_await PopOpen(_popUp->Owner(), Vector3(1), Bulge, PopOverTime).Done(_lifetime);
  _soundplayInstance = co_await StartSound(_audioService, _audioClip, token);
  if (token.IsCancelled()) co_return;
  // Not before the sound has been started, so a tap during the opening does nothing. Without a
  // sound there is no listener, and the card stays until a tap, a release or a cancel.
  _dimmingBackground->SetInteractable(true);
  if (_soundplayInstance) _soundplayInstance->AddSoundCompleteListener({this, &VocabPopOverContent::OnSpoken});
}

void VocabPopOverContent::OnSpoken(ITemplatesAudioService::Sound) {
  if (!_isHeldDown) EndTask().Forget();
}

void VocabPopOverContent::OnReleased() {
  _isHeldDown = false;
  Cancel().Forget();
}

Task<> VocabPopOverContent::Cancel() {
  PageFeature::Cancel().Forget();
  EndTask().Forget();
  return {};
}

Task<> VocabPopOverContent::EndTask() {
  // A second request during the closing returns at once, without waiting for it.
  if (std::exchange(_isClosing, true)) co_return;
  _dimmingBackground->SetInteractable(false);
  co_await PopClose(_popUp->Owner(), Bulge, PopOverTime).Done(_lifetime);
  _soundplayInstance.Stop();
  SetOpen(false);
  // Cleared before the base ends the feature, since that end may lead to a new opening.
  _isClosing = false;
  co_await PageFeature::EndTask();
}

void VocabPopOverContent::SetOpen(bool isOpen) {
  auto background = _dimmingBackground->TargetGraphic();
  Tweens::Fade(background, isOpen ? PopOverDimming : 0, PopOverTime);
  background->SetCatchesPointers(isOpen);
  _popUp->SetCatchesPointers(isOpen);
  _interactableHandler->CanCheckInteraction = isOpen;
  _isHeldDown = false;
}

// VocabPopOverButton

void VocabPopOverButton::Describe(Description<VocabPopOverButton>& d) {
  d.Bases<InteractablePageFeature>().Field("_popUpContent", &VocabPopOverButton::_popUpContent);
}

Task<> VocabPopOverButton::Initialize() {
  co_await InteractablePageFeature::Initialize();
  _popUpContent->OnEnded.Add({this, &VocabPopOverButton::OnPopupContentEnded});
  Hide(false).Forget();
  ToggleInteractivity(false);
  GiveOwnTappableCanvas(Owner());
}

Task<> VocabPopOverButton::StartTask() {
  ToggleInteractivity(false);
  co_await InteractablePageFeature::StartTask();
  Hide(false).Forget();
  if (Error error = co_await _popUpContent->StartTask().Outcome()) Log::Exception(error);
}

}  // namespace Ombrel::TemplatesBookPlayer
