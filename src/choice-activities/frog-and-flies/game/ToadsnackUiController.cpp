/*
 * Wires three buttons to handlers that first raise OnElementClicked with the button's name and
 * then the button's own events. Initialize must run before a round is indicated, and only once,
 * since a second run would add each handler again.
 */
#include "choice-activities/frog-and-flies/game/ToadsnackUiController.h"

namespace Ombrel::Toadsnack {
using namespace Host;

void ToadsnackUiController::Describe(Description<ToadsnackUiController>& d) {
  using Self = ToadsnackUiController;
  d.Field("_backButtonView", &Self::_backButtonView)
      .Field("_replayButtonView", &Self::_replayButtonView)
      .Field("_checkMarkButtonView", &Self::_checkMarkButtonView)
      .Field("_roundTrackerView", &Self::_roundTrackerView);
}

void ToadsnackUiController::Initialize(int roundCount) {
  using Self = ToadsnackUiController;
  _roundTrackerView->Init();
  _roundTrackerView->SetRoundCount(roundCount);
  for (auto& button : {_backButtonView, _replayButtonView, _checkMarkButtonView}) button->Init();
  _backButtonView->OnSubmit().Add({this, &Self::OnBackButtonPressed});
  _replayButtonView->OnSubmit().Add({this, &Self::OnReplayButtonPressed});
  _checkMarkButtonView->OnSubmit().Add({this, &Self::OnCheckMarkButtonPressed});
  // The replay button stays hidden until the game lets the child answer.
  ShowReplayButton(false);
}

Task<> ToadsnackUiController::IndicateRound(int roundNumber) {
  // Set first, so that the animation runs for the new round; the caller gets its task to wait on.
  _roundTrackerView->SetRound(roundNumber);
  return _roundTrackerView->AnimateRound();
}

void ToadsnackUiController::OnBackButtonPressed(ButtonView::Sender, ButtonView::Args) {
  OnElementClicked.Raise("toad_snack_back_button");
  // Hidden before the popup is asked for, so a second press can't ask again until
  // ShowBackButton(true).
  ShowBackButton(false);
  PlayClickAudioEvent.Raise();
  DisplayBackPopupEvent.Raise();
}

void ToadsnackUiController::OnReplayButtonPressed(ButtonView::Sender, ButtonView::Args) {
  OnElementClicked.Raise("toad_snack_replay_button");
  OnReplayPressed.Raise();
}

void ToadsnackUiController::OnCheckMarkButtonPressed(ButtonView::Sender, ButtonView::Args) {
  OnElementClicked.Raise("toad_snack_checkmark_button");
  OnCheckMarkPressed.Raise();
}

}  // namespace Ombrel::Toadsnack
