/*
 * Shows and hides the error popup, with a tint for the dimming and a pop for the panel. ShowPopup
 * compares the request with a flag in the view and starts a movement only on a change. A back
 * press is merely raised as an event, and closing is left to the listener.
 */
#include "legacy/screens/error/ActivityErrorScreenController.h"

#include "host/tweens/LookTweens.h"
#include "legacy/util/scene/TransformExtensions.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ActivityErrorScreen {

static constexpr Duration DimTime = 0.35s;

void ActivityErrorScreenController::OnReady() {
  SetPanelActive(false);
  View()->BackButton->Clicked.Add({this, &ActivityErrorScreenController::OnBackButtonClicked});
}

IPromise<> ActivityErrorScreenController::ShowPopup(bool toShow) {
  // The flag changes before anything moves, so a repeated request resolves at once, even while the
  // first is still animating.
  if (std::exchange(View()->IsShowingActivityErrorScreen, toShow) == toShow) return Promise<>::Resolved();
  return toShow ? Show() : Hide();
}

IPromise<> ActivityErrorScreenController::Show() {
  Tweens::Tint(View()->BlackFade, Color::Black().WithAlpha(0.5f), DimTime);
  SetPanelActive(true);
  View()->Panel->SetLocalScale(Vector3(0.5f));
  View()->UhOhAudio->Play();
  return TransformExtensions::PopOpen(View()->Panel, Vector3(1), 1.02f, 0.4s);
}

IPromise<> ActivityErrorScreenController::Hide() {
  Tweens::Tint(View()->BlackFade, Color::Black().WithAlpha(0), DimTime);
  View()->UhOhAudio->Stop();
  return TransformExtensions::PopClose(View()->Panel, 1.1f, 0.32s)
      ->Then(this, &ActivityErrorScreenController::OnHidden);
}

void ActivityErrorScreenController::OnHidden() {
  // The popup may have been shown again while it was closing, and the panel must then stay active.
  if (!View()->IsShowingActivityErrorScreen) SetPanelActive(false);
}

void ActivityErrorScreenController::OnBackButtonClicked() {
  if (View()->IsShowingActivityErrorScreen) BackButtonSelected.Raise();
}

void ActivityErrorScreenController::SetPanelActive(bool isActive) {
  View()->Panel->SetActive(isActive);
  // The dimming image keeps taps from what lies beneath, and must stop doing so when the panel
  // goes.
  View()->BlackFade->SetCatchesPointers(isActive);
}

}  // namespace Ombrel::Keldra::Reading::ActivityErrorScreen
