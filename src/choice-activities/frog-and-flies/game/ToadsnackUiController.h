#pragma once
#include "templates/input/ButtonView.h"
#include "templates/tracker/RoundTrackerView.h"

namespace Ombrel::Toadsnack {

// The back, replay and check-mark buttons, whose presses it turns into events, and the round tracker.
class ToadsnackUiController final : public Host::Component {
 public:
  static void Describe(Host::Description<ToadsnackUiController>& d);

  void Initialize(int roundCount);
  Host::Task<> IndicateRound(int roundNumber);

  void ShowBackButton(bool visible) { _backButtonView->ToggleVisibility(visible); }  // a press hides it
  void ShowReplayButton(bool visible) { _replayButtonView->ToggleVisibility(visible); }
  void ShowCheckmarkButton(bool visible) { _checkMarkButtonView->ToggleVisibility(visible); }
  void BounceCheckMarkButton() { _checkMarkButtonView->Bounce(); }

  Host::Event<std::string> OnElementClicked;  // before the event of whichever button was pressed
  Host::Event<> OnReplayPressed, OnCheckMarkPressed;
  Host::Event<> PlayClickAudioEvent, DisplayBackPopupEvent;  // for the back button
  Host::Event<> OnCancelActivity;  // for leaving without the popup, which none of its buttons does

 private:
  using ButtonView = Templates::ButtonView;

  void OnBackButtonPressed(ButtonView::Sender, ButtonView::Args);
  void OnReplayButtonPressed(ButtonView::Sender, ButtonView::Args);
  void OnCheckMarkButtonPressed(ButtonView::Sender, ButtonView::Args);

  Host::Ref<ButtonView> _backButtonView, _replayButtonView, _checkMarkButtonView;
  Host::Ref<Templates::RoundTrackerView> _roundTrackerView;
};

}  // namespace Ombrel::Toadsnack
