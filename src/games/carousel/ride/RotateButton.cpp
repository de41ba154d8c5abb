/*
 * Slides the green button out on its tray and back, and turns a touch into a delayed tap event.
 * `Init` must come before the other calls, as it makes the clickable and finds the tray that they
 * use. `_isVisible` tells whether there is anything to show or hide, and `_revealTween` lets a
 * hide that is under way give in to a newer show.
 */
#include "games/carousel/ride/RotateButton.h"

#include "host/looks/Renderer.h"
#include "host/tweens/Tweens.h"
#include "legacy/util/TweenCompletion.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

using Tweens::Along;

constexpr float HiddenZ = -0.08f, VisibleZ = -0.245f;

void RotateButton::Describe(Description<RotateButton>& d) {
  d.Mark(Injects<&RotateButton::_clickableFactory, &RotateButton::_waitPromiseService, &RotateButton::_audioManager,
                 &RotateButton::_gameAudioData>());
}

void RotateButton::Init() {
  if (!_clickable) {
    _clickable = _clickableFactory->CreateDefault(Owner());
    _clickable->ButtonDown.Add({this, &RotateButton::OnButtonDown});
    _tray = Owner().Parent();
  }
  // `_isVisible` starts out true, so the first call really does put the tray away.
  Hide(/*playSFX=*/false);
  Enable(false);
}

void RotateButton::SetMaterialTexture(const Shared<Texture>& texture) {
  for (auto& part : {Ref(Owner()), _tray}) part->Get<Renderer>()->OwnMaterial()->MainMap().Texture = texture;
}

IPromise<> RotateButton::Show() {
  if (_isVisible) return Promise<>::Resolved();
  _audioManager->Play(_gameAudioData->SFXKeys.SfxButtonReveal);
  _revealTween = Tweens::MoveLocal(_tray, Along::Z, VisibleZ, 0.2s).With(Ease::Linear);
  return CompletionOf(_revealTween)->Then(this, &RotateButton::OnTrayOut);
}

void RotateButton::OnTrayOut() {
  // This also brings the height back to 1 after `Hide` has squashed it to 0.1.
  TweenSequence().Then(Tweens::Scale(Owner(), Along::Y, 1.2f, 0.15s)).Then(Tweens::Scale(Owner(), Along::Y, 1, 0.15s));
  _isVisible = true;
}

IPromise<> RotateButton::Hide(bool playSFX) {
  // The flag falls at once, so a `Show` during the squash is not turned away.
  if (!std::exchange(_isVisible, false)) return Promise<>::Resolved();
  if (playSFX) _audioManager->Play(_gameAudioData->SFXKeys.SfxButtonReveal);
  auto squash = Tweens::Scale(Owner(), Along::Y, 0.1f, 0.1s).With(Ease::Linear);
  return CompletionOf(squash)->Then(this, &RotateButton::OnSquashed);
}

// A show that has begun meanwhile goes first.
void RotateButton::OnSquashed() {
  // The reveal takes 0.2 seconds and the squash 0.1, so a show begun during the squash is still
  // active here.
  if (!_revealTween.IsActive()) Tweens::MoveLocal(_tray, Along::Z, HiddenZ, 0.2s).With(Ease::InBack);
}

void RotateButton::OnButtonDown(Ref<Object>, Shared<ClickableEventArgs>) {
  // A touch is dropped while an earlier one waits to be reported or its tween still plays.
  if (OnButtonTapped.IsEmpty() || _isPressed || _buttonPressTween.IsPlaying()) return;
  _isPressed = true;
  _buttonPressTween = Tweens::Scale(Owner(), Along::Y, 0.25f, 0.1s).BackAndForth(2);
  _waitPromiseService->Run(0.15s)->Then(this, [this] {
    // Cleared before the event, so listeners find the press already over.
    _isPressed = false;
    OnButtonTapped.Raise();
  });
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
