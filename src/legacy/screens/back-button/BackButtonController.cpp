/*
 * Runs the back menu from one flag in the view and one timeline player. ShowMenu sets the flag at
 * once, and a routine then plays the opening or closing timeline and resolves the promise at its
 * end. The click handlers go by the flag, so a tap during a transition is judged by where the menu
 * is heading, not by what is still on the screen.
 */
#include "legacy/screens/back-button/BackButtonController.h"

#include "host/screen-reader/ScreenReader.h"
#include "host/tasks/Routines.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::BackButton {

void BackButtonController::OnReady() {
  auto view = View();
  view->Panel->SetActive(false);
  view->BackRequestButton->Clicked.Add({this, &BackButtonController::OnBackHit});
  view->CancelButton->Clicked.Add({this, &BackButtonController::OnCancelHit});
  view->YesButton->Clicked.Add({this, &BackButtonController::OnYesHit});
  view->NoButton->Clicked.Add({this, &BackButtonController::OnNoHit});
  SetIsEnabled(true);
}

void BackButtonController::SetIsEnabled(bool isEnabled) {
  View()->BackRequestButton->SetInteractable(isEnabled);
  View()->BackRequestButton->Owner().SetActive(isEnabled);
}

void BackButtonController::OnBackHit() {
  if (IsShowingMenu()) return;
  BackButtonSelected.Raise();
  ShowMenu(true);
}

void BackButtonController::GoOnPlaying(const Event<>& answer) {
  if (!IsShowingMenu()) return;
  answer.Raise();
  ShowMenu(false);
}

void BackButtonController::OnYesHit() {
  if (!IsShowingMenu()) return;
  ShowMenu(false);
  // The routine that ShowMenu has started yields before it touches the player, so this ends the
  // opening timeline and not the closing one.
  View()->PlayableDirector->Stop();
  YesButtonSelected.Raise();
}

IPromise<> BackButtonController::ShowMenu(bool show) {
  View()->IsShowingBackButtonScreen = show;
  if (show) The<ScreenReader>().Say(View()->QuestionText->Text());
  auto done = Make<Promise<>>();
  The<Routines>().Run(PlayTransition(TimelineFor(show), done));
  return done;
}

Shared<Timeline> BackButtonController::TimelineFor(bool show) const {
  if (!show) return View()->HideBackButtonScreen;
  // With a screen reader on, ShowMenu has the question read out, so a timeline that does not speak
  // it is chosen.
  return The<ScreenReader>().IsEnabled() ? View()->ShowBackButtonScreenSkipVO : View()->ShowBackButtonScreen;
}

Routine BackButtonController::PlayTransition(Shared<Timeline> timeline, IPromise<> done) {
  co_yield 0s;
  if (timeline) {
    View()->PlayableDirector->SetTimeline(timeline);
    View()->PlayableDirector->Play();
    co_yield timeline->Length();
    // The menu may have been opened again during the wait. The flag is then true, and this older
    // routine must leave the panel to the newer one.
    if (timeline == View()->HideBackButtonScreen && !IsShowingMenu()) {
      View()->PlayableDirector->Stop();
      View()->Panel->SetActive(false);
    }
  }
  done->Resolve();
}

}  // namespace Ombrel::Keldra::Reading::BackButton
