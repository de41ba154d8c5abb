/*
 * Wires the back button's events to a game's pause, resume and quit once the button is
 * initialized; cancel and no both resume.
 */
#include "legacy/game-kit/gameplay/GameMenu.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Gameplay {

IPromise<> GameMenu::Setup(Ref<SceneObject> scene, Callback<> pause, Callback<> resume, Callback<> quit) {
  return _backButton->Initialize(MenuType::Game, scene)->Then(this, [=, this] {
    _backButton->BackButtonSelected.Add(UntilTheEnd(pause));
    _backButton->CancelButtonSelected.Add(UntilTheEnd(resume));
    _backButton->NoButtonSelected.Add(UntilTheEnd(resume));
    _backButton->YesButtonSelected.Add(UntilTheEnd(quit));
  });
}

Callback<> GameMenu::UntilTheEnd(Callback<> action) {
  return [self = Ref(this), action = std::move(action)] {
    // Asked at each press, not at setup, so an action stops working as soon as the session has an
    // outcome.
    if (self && !self->_session->Outcome()) action();
  };
}

}  // namespace Ombrel::Keldra::Reading::Gameplay
