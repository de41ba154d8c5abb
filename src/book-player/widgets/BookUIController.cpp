/*
 * Shows and hides the two buttons that turn the page and passes their clicks on as events. A
 * transition hides both; its end brings back those that fit the page, and completing a page offers
 * the next one. All these paths meet in ToggleButtonEnabled, which couples answering with the
 * fade.
 */
#include "book-player/widgets/BookUIController.h"

#include "book-player/widgets/ButtonReminder.h"
#include "host/tweens/LookTweens.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr Duration ButtonFadeTime = 0.4s, PressTime = 0.25s;
constexpr Color ActualClear{1, 1, 1, 0};

void BookUIController::Describe(Description<BookUIController>& d) {
  d.Field("_previousButton", &BookUIController::_previousButton).Field("_nextButton", &BookUIController::_nextButton);
}

void BookUIController::Init() {
  _previousButton->Clicked.Add({this, &BookUIController::OnPreviousClicked});
  _nextButton->Clicked.Add({this, &BookUIController::OnNextClicked});
  // Hiding alone would fade the buttons out over 0.4 s, so the clear color below takes them out of
  // sight at once.
  Disable();
  for (auto& button : {_previousButton, _nextButton}) button->TargetGraphic()->SetColor(ActualClear);
}

void BookUIController::ToggleButtonEnabled(Button& button, bool enabled) {
  // Answering changes at once and only the look takes time, so a button that is fading out no
  // longer reacts.
  button.SetInteractable(enabled);
  Tweens::Fade(button.TargetGraphic(), enabled ? 1 : 0, ButtonFadeTime);
}

void BookUIController::ToggleNavButtons(bool showPrevButton, bool showNextButton) {
  ToggleButtonEnabled(*_previousButton, showPrevButton);
  OfferNextPage(showNextButton);
}

// Switches the button's reminder, too. While a page's timer runs, `ToggleNextButton` shows the button without it: the
// child should stay.
void BookUIController::OfferNextPage(bool isOffered) {
  ToggleButtonEnabled(*_nextButton, isOffered);
  if (auto reminder = _nextButton->Owner().Get<ButtonReminder>()) reminder->SetEnabled(isOffered);
}

void BookUIController::ToggleNextButton(bool enabled) {
  // Once this is off, OfferNextPage can make the button visible again, but it catches no taps
  // until this method is called with true.
  _nextButton->TargetGraphic()->SetCatchesPointers(enabled);
  ToggleButtonEnabled(*_nextButton, enabled);
}

void BookUIController::TogglePreviousButton(bool enabled) {
  _previousButton->TargetGraphic()->SetCatchesPointers(enabled);
  ToggleButtonEnabled(*_previousButton, enabled);
}

void BookUIController::UpdateUIOnPageCompletion(const Card& card) { OfferNextPage(!card.Data()->IsLastPage()); }

void BookUIController::UpdateUIOnPageTransitionEnd(const Card& card) {
  const ICardData& data = *card.Data();
  // An unfinished page in the middle gets only the previous button; the next one follows through
  // UpdateUIOnPageCompletion. A first page that is already finished gets only the next button,
  // unless it is also the last.
  ToggleNavButtons(!data.IsFirstPage(), data.HasFinishedAll && !data.IsLastPage());
}

void ButtonSelectionHelper::OnPointerDown(Pointer&) { Tweens::Scale(Owner(), 0.7f, PressTime); }
// Returns to a scale of exactly 1, so the button should rest at that size.
void ButtonSelectionHelper::OnPointerUp(Pointer&) { Tweens::Scale(Owner(), 1, PressTime); }

}  // namespace Ombrel::TemplatesBookPlayer
