#pragma once
#include "games/dog/hound/DogView.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Dog {

// Tells when the dog's button is clicked. All else that the dog does is its view's.
class DogController final : public BrambletMVC::Core::Controller<DogModel, DogView> {
 public:
  static void Describe(Host::Description<DogController>& d) {
    d.Bases<Controller>().Mark(Injects<&DogController::_clickableFactory>());
  }

  Ui::Clickables::ClickableEvent ButtonClicked;

  void OnReady() override {
    _button = _clickableFactory->CreateDefault(View()->SubmitButtonGo);
    _button->ButtonClicked.Add({this, &DogController::OnButtonClicked});
    SetButtonEnabled(false, /*alsoUpdateButtonView=*/true);
  }

  void SetButtonEnabled(bool toEnable, bool alsoUpdateButtonView) {
    _button->SetIsEnabled(toEnable);
    if (alsoUpdateButtonView) View()->SetIsButtonEnabled(toEnable);
  }

 private:
  void OnButtonClicked(Sender, Host::Shared<ClickableEventArgs> args) { ButtonClicked.Raise(this, args); }

  Host::Injected<IClickableFactory> _clickableFactory;
  Host::Shared<IClickableController> _button;
};

using IDogController = DogController;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Dog
