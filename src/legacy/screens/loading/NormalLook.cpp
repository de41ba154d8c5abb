/*
 * Runs the panel look: Show() starts the bar, the game and the dots and slides the panel in,
 * Hide() winds them up and slides it out. Either can interrupt the other, so OnLeft() checks
 * _isShown before it switches anything off.
 */
#include "legacy/screens/loading/NormalLook.h"

#include "host/tweens/LookTweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::LoadingScreen {

static constexpr float OutOfSight = 700;

NormalLook::NormalLook(Shared<LoadingScreenView> view, IDraggableFactory& draggables)
    : _view(view), _bar(Make<CreepingBar>(view->ProgressBar)), _game(Make<HideAndSeek>(view, draggables)) {}

IPromise<> NormalLook::Show() {
  _isShown = true;
  _bar->Start();
  _game->Begin();
  _ellipses.Run(RepeatEllipses());
  _view->ProgressBar->Owner().SetActive(true);

  auto& panel = *_view->ScreenObject;
  // A panel caught on its way out is still active and turns back from where it is.
  if (!panel.IsActive()) panel.SetLocalPosition({0, OutOfSight, 0});
  panel.SetActive(true);
  FadeBackdrop(1, 0.45s, 0.05s);
  return SlideTo(0, 0.65s, Ease::OutBack);
}

IPromise<> NormalLook::Hide() {
  _isShown = false;
  _game->End();
  _bar->Complete();
  _ellipses.Stop();
  // Waits 0.3 s so that the black goes in the last 0.25 s of the 0.55 s slide.
  FadeBackdrop(0, 0.25s, 0.3s);
  return SlideTo(OutOfSight, 0.55s, Ease::InBack)->Then(this, &NormalLook::OnLeft);
}

void NormalLook::OnLeft() {
  if (_isShown) return;
  _view->ScreenObject->SetActive(false);
  StopMoving();
}

void NormalLook::StopMoving() {
  _bar->Stop();
  _game->StopWiggling();
}

IPromise<> NormalLook::SlideTo(float height, Duration time, Ease ease) {
  auto arrived = Make<Promise<>>();
  _view->ScreenObject->SetLocalScale(Vector3(1));
  Tweens::MoveLocal(_view->ScreenObject, Tweens::Along::Y, height, time).With(ease).OnComplete([arrived] {
    arrived->Resolve();
  });
  return arrived;
}

void NormalLook::FadeBackdrop(float toAlpha, Duration time, Duration delay) {
  // Otherwise a hiding's delayed fade could still clear the backdrop of a new showing.
  _fade.Kill();
  _fade = Tweens::Tint(_view->BlackFade, Color::Black().WithAlpha(toAlpha), time).After(delay);
}

void NormalLook::SetText(std::string text) {
  _caption = std::move(text);
  _view->Text->SetText(_caption);
}

Routine NormalLook::RepeatEllipses() {
  co_yield 0s;
  // Goes 1, 2, 3, 0 dots, a round each second.
  for (int dots = 1; _view->Text; dots = (dots + 1) % 4) {
    _view->Text->SetText(_caption + std::string(dots, '.'));
    co_yield 0.25s;
  }
}

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
