/*
 * Stops a game with an error popup: Show logs and reports the message, then ShowPopup clears the
 * loading screen away and leaves the ending to the popup's button.
 */
#include "legacy/game-kit/gameplay/GameFailure.h"

#include "app/states/LoadingScreenActions.h"
#include "legacy/sdk/app/ShellContainer.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Gameplay {

void GameFailure::Describe(Description<GameFailure>& d) {
  using Self = GameFailure;
  d.Mark(Injects<&Self::_logService, &Self::_activityService, &Self::_errorScreen, &Self::_session>());
}

void GameFailure::Show(const std::string& message) {
  LogAndReport(*_logService, *_activityService, message);
  ShowPopup();
}

void GameFailure::ShowPopup() {
  if (_session->Outcome()) return;

  // A game that fails before its start is still behind the loading screen.
  if (auto loadingScreen = The<ShellContainer>().TryResolve<ApplicationStateLoader::Loading::LoadingScreenActions>())
    loadingScreen->DismissLoadingScreen().Forget();
  // Set before the popup is shown, so that the button has its action from the start. It captures
  // the session rather than this object, which it therefore doesn't need.
  _errorScreen->BackButtonSelected = [session = _session] {
    session->EndGame(GameEndedEventArgs(GameEndType::Exception));
  };
  _errorScreen->ShowPopup(true);
}

}  // namespace Ombrel::Keldra::Reading::Gameplay
