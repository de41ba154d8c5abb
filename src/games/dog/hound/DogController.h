#pragma once
#include "games/dog/hound/DogView.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Dog {

// The dog, as the world commands it. It starts nothing by itself, but tells when its button is clicked.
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

  bool IsEnabled() const { return View()->Transform->IsActive(); }
  void SetIsEnabled(bool value) { View()->Transform->SetActive(value); }
  bool AreDividersShown() const { return _areDividersShown; }
  void SetAreDividersShown(bool value) {
    _areDividersShown = value;
    View()->SetAreElkoninBoxDividersIn(!value);
  }
  bool IsSeekBarRevealed() const { return View()->IsSeekBarRevealed(); }
  void SetIsSeekBarRevealed(bool value) { View()->SetIsSeekBarRevealed(value); }
  void SetButtonEnabled(bool toEnable, bool alsoUpdateButtonView) {
    _button->SetIsEnabled(toEnable);
    if (alsoUpdateButtonView) View()->SetIsButtonEnabled(toEnable);
  }

  const std::vector<Place>& VoxlingGoalSceneObjects() const { return View()->VoxlingGoalSceneObjects; }
  Place BoneGoalTransform() const { return View()->BoneGoalTransform; }
  Place CardContainerTransform() const { return View()->CardContainerTransform; }
  Host::Vector3 SubmitButtonPosition() const { return View()->SubmitButtonGo->Position(); }
  std::vector<Host::Vector3> GetEatWayPoints() const { return View()->GetEatWayPoints(); }

  IPromise<> Move(Host::Vector3 from, Host::Vector3 to, Host::Duration duration) {
    return View()->Move(from, to, duration);
  }
  IPromise<> PlayExpression(DogExpression expression) { return View()->PlayExpression(expression); }
  IPromise<> PlaySeekBar(const std::string& word, bool isDirectionForward) {
    return View()->PlaySeekBar(word, isDirectionForward);
  }
  IPromise<> MakeVoxlingsLeave(int version) { return View()->MakeVoxlingsLeave(version); }
  void PlayButtonAttractVfx(bool toPlay, bool stayLooping) { View()->PlayButtonAttractVfx(toPlay, stayLooping); }
  void SpawnCard() { View()->SpawnCard(); }
  void PlayCardAnimation() { View()->PlayCardAnimation(); }
  void UpdateCardState(CardState newState) { View()->UpdateCardState(newState); }

 private:
  void OnButtonClicked(Sender, Host::Shared<ClickableEventArgs> args) { ButtonClicked.Raise(this, args); }

  Host::Injected<IClickableFactory> _clickableFactory;
  Host::Shared<IClickableController> _button;
  bool _areDividersShown = false;
};

using IDogController = DogController;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Dog
