/*
 * Carries a feature from start to end. Starting makes a fresh cancel source tied to the
 * component's lifetime before the start event is raised, so listeners already see the new run's
 * source, and cancelling ends that source before listeners hear of it. Features with a button
 * start on its click and fade its image. The one that ends a page begins hidden, and refuses to
 * show again once complete unless it can be repeated.
 */
#include "book-player/page/PageFeature.h"

#include "book-player/widgets/ButtonReminder.h"
#include "host/tweens/LookTweens.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr Duration FadeOnDuration = 0.45s, FadeOffDuration = 0.1s;

void PageFeature::Describe(Description<PageFeature>& d) {
  d.Field("_sortLayer", &PageFeature::_sortLayer).Field("_visibleInThumbnail", &PageFeature::_visibleInThumbnail);
}

Task<> PageFeature::StartTask() {
  CancellationToken = CancelSource::LinkedTo({_lifetime});
  OnStarted.Raise(this);
  return {};
}

Task<> PageFeature::Cancel() {
  CancellationToken.Cancel();
  OnCanceled.Raise(this);
  return {};
}

Task<> PageFeature::EndTask() {
  OnEnded.Raise(this);
  return {};
}

void PageFeature::Dispose() {
  for (auto* event : {&OnStarted, &OnEnded, &OnCanceled}) event->Clear();
}

void PageFeature::Abandon() {
  // Qualified, so that only the base's events are cleared and a button keeps its handler. They go
  // first, so that waits ended by the next line reach no listeners.
  PageFeature::Dispose();
  _lifetime.Cancel();
}

// InteractablePageFeature

void InteractablePageFeature::Describe(Description<InteractablePageFeature>& d) {
  d.Bases<PageFeature>().Field("_button", &InteractablePageFeature::_button);
}

Task<> InteractablePageFeature::Initialize() {
  _button->Clicked.Add({this, &PageFeature::StartTask});
  return {};
}

void InteractablePageFeature::Dispose() {
  if (_button) _button->Clicked.Clear();
  PageFeature::Dispose();
}

Task<> InteractablePageFeature::Show(bool fadeOn) { return FadeButton(1, fadeOn ? FadeOnDuration : 0s); }
Task<> InteractablePageFeature::Hide(bool fadeOff) { return FadeButton(0, fadeOff ? FadeOffDuration : 0s); }

Task<> InteractablePageFeature::FadeButton(float alpha, Duration time) {
  _fadeTween.Kill();
  _fadeTween = Tweens::Fade(_button->TargetGraphic(), alpha, time);
  return _fadeTween.Done(_lifetime);
}

void InteractablePageFeature::ToggleInteractivity(bool isInteractive) {
  _button->TargetGraphic()->SetCatchesPointers(isInteractive);
}

// EndOfPageFeature

Task<> EndOfPageFeature::Initialize() {
  co_await InteractablePageFeature::Initialize();
  Hide(false).Forget();
}

Task<> EndOfPageFeature::Show(bool fadeOn) {
  if (_hasCompletedPage && !CanRepeat()) return {};
  // A completed page's button may still show for a repeat, but its reminder is then off.
  if (auto reminder = _button->Owner().Get<ButtonReminder>()) reminder->SetEnabled(!_hasCompletedPage);
  return InteractablePageFeature::Show(fadeOn);
}

}  // namespace Ombrel::TemplatesBookPlayer
