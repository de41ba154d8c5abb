/*
 * Drives the loading screen's root object, which a look or the flash may switch on. A call to show
 * or hide sets the cancel button first, then hands the move to the look chosen by the pretest id;
 * _isActive keeps repeated calls from moving the look again and guards the late end of a hiding.
 * The flash runs apart from that flag: it moves the lines and leaves the clearing up to a routine,
 * and _wipes tells an old routine that it has been overtaken.
 */
#include "legacy/screens/loading/LoadingScreenController.h"

#include "host/tasks/Routines.h"
#include "host/tweens/LookTweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::LoadingScreen {

void LoadingScreenController::Describe(Description<LoadingScreenController>& d) {
  d.Bases<Controller<LoadingScreenView>>().Mark(Injects<&LoadingScreenController::_draggableFactory>());
}

void LoadingScreenController::OnReady() {
  _normalLook = Make<NormalLook>(View(), *_draggableFactory);
  _pretestLook = Make<PretestLook>(View(), *_draggableFactory);
  SetText("Loading");
  View()->CancelButton->Clicked.Add({this, &LoadingScreenController::OnCancelClicked});
}

void LoadingScreenController::OnCancelClicked() {
  auto cancel = CancelButtonSelected;  // a copy, since it may well hide the screen and so clear itself
  cancel();
}

IPromise<> LoadingScreenController::ShowScreen(bool toShow, Callback<> cancelCallback, const std::string& pretestCID) {
  return toShow ? Show(std::move(cancelCallback), pretestCID) : Hide();
}

IPromise<> LoadingScreenController::Show(Callback<> cancelCallback, const std::string& pretestCID) {
  // Runs even when the screen is already up, so a second call can swap the callback. Without a
  // callback the button goes but the stored one stays.
  SetCancelButtonVisible(bool(cancelCallback));
  if (cancelCallback) CancelButtonSelected = std::move(cancelCallback);
  if (std::exchange(_isActive, true)) return Promise<>::Resolved();

  View()->LoadingScreenObjectTemplate->SetActive(true);
  _isPretestLoadingScreen = !pretestCID.empty();
  return _isPretestLoadingScreen ? _pretestLook->Show(pretestCID) : _normalLook->Show();
}

IPromise<> LoadingScreenController::Hide() {
  SetCancelButtonVisible(false);
  CancelButtonSelected = nullptr;
  if (!std::exchange(_isActive, false)) return Promise<>::Resolved();

  // The kind was noted at the showing, since a hiding is given no id.
  auto hidden = _isPretestLoadingScreen ? _pretestLook->Hide() : _normalLook->Hide();
  return hidden->Then(this, &LoadingScreenController::OnHidden);
}

void LoadingScreenController::OnHidden() {
  if (!_isActive) View()->LoadingScreenObjectTemplate->SetActive(false);
}

IPromise<> LoadingScreenController::ShowTransition(bool toFill) {
  auto view = View();
  view->LoadingScreenObjectTemplate->SetActive(true);
  view->Transition->SetCatchesPointers(toFill);
  Duration wipeTime = MoveLines(toFill ? 0 : LoadingScreenView::LineTravel);
  if (!toFill) {
    view->BlackFade->SetColor(Color::Black().WithAlpha(0.8f));
    Tweens::Fade(view->BlackFade, 0, 0.8 * wipeTime);
  }

  auto done = Make<Promise<>>();
  The<Routines>().Run(EndWipe(wipeTime, toFill, done));
  return done;
}

Duration LoadingScreenController::MoveLines(float toX) {
  constexpr Duration lineTime = 0.45s, stagger = 0.05s;
  auto& lines = View()->Lines;
  int middle = std::ssize(lines) / 2;
  for (int i = 0; i < std::ssize(lines); ++i) {
    lines[i]->SetActive(true);
    Tweens::MoveLocal(lines[i], Tweens::Along::X, toX, lineTime)
        .With(Ease::Linear)
        .After(std::abs(i - middle) * stagger);
  }
  // The first line waits longest: of nine lines the middle is 4, so it starts after 4 * 0.05 = 0.2
  // s and arrives at 0.65 s.
  return middle * stagger + lineTime;
}

Routine LoadingScreenController::EndWipe(Duration wipeTime, bool toFill, IPromise<> done) {
  int wipe = ++_wipes;
  co_yield wipeTime + 0.01s;
  // An overtaken wipe still resolves its promise but leaves the lines and the root to the newer
  // one.
  if (!toFill && wipe == _wipes) {
    for (auto& line : View()->Lines) line->SetActive(false);
    _normalLook->StopMoving();
    View()->LoadingScreenObjectTemplate->SetActive(false);
  }
  done->Resolve();
}

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
