#pragma once
#include "book-player/carousel/Card.h"
#include "host/ui/Button.h"

namespace Ombrel::TemplatesBookPlayer {

// The buttons that turn the page. Each has two switches: whether it is shown and answers, and whether it catches taps
// at all, which only `ToggleNextButton` and `TogglePreviousButton` touch.
class BookUIController final : public Host::Component {
 public:
  static void Describe(Host::Description<BookUIController>& d);

  void Init();  // both are hidden

  void ToggleNavButtons(bool showPrevButton, bool showNextButton);
  void ToggleNextButton(bool enabled);
  void TogglePreviousButton(bool enabled);
  void Disable() { ToggleNavButtons(false, false); }
  void FadeOffButtons() { Disable(); }

  void UpdateUIOnPageCompletion(const Card& card);
  void UpdateUIOnPageTransitionBegin() { Disable(); }
  void UpdateUIOnPageTransitionEnd(const Card& card);

  Host::Event<> OnPreviousButtonPressed, OnNextButtonPressed;

 private:
  static void ToggleButtonEnabled(Host::Button& button, bool enabled);
  void OfferNextPage(bool isOffered);
  void OnPreviousClicked() { OnPreviousButtonPressed.Raise(); }
  void OnNextClicked() { OnNextButtonPressed.Raise(); }

  Host::Ref<Host::Button> _previousButton, _nextButton;
};

// Makes a button shrink under the finger.
class ButtonSelectionHelper final : public Host::Component,
                                    public virtual Host::IPointerDownHandler,
                                    public virtual Host::IPointerUpHandler {
 public:
  void OnPointerDown(Host::Pointer& pointer) override;
  void OnPointerUp(Host::Pointer& pointer) override;
};

}  // namespace Ombrel::TemplatesBookPlayer
