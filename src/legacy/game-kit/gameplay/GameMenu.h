#pragma once
#include "legacy/game-kit/session/GameSessionService.h"
#include "legacy/sdk/app/IBackButtonService.h"

namespace Ombrel {
namespace Keldra::Reading::Gameplay {

// The menu behind a game's back button, which asks whether the child wants to stop. A game that has ended hears no more
// of it: the menu can still be opened for a moment, and can be left open beside the error popup.
class GameMenu final : public Host::Object {
 public:
  GameMenu(Host::Injected<IBackButtonService> backButton, Host::Injected<IGameSessionService> session)
      : _backButton(std::move(backButton)), _session(std::move(session)) {}

  // `pause` runs when it opens, and then either `resume` or `quit`.
  IPromise<> Setup(Host::Ref<Host::SceneObject> scene, Host::Callback<> pause, Host::Callback<> resume,
                   Host::Callback<> quit);

 private:
  Host::Callback<> UntilTheEnd(Host::Callback<> action);

  Host::Injected<IBackButtonService> _backButton;
  Host::Injected<IGameSessionService> _session;
};

}  // namespace Keldra::Reading::Gameplay

using Keldra::Reading::Gameplay::GameMenu;

}  // namespace Ombrel
