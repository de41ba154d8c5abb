#pragma once
#include <string>

#include "legacy/game-kit/session/GameSessionService.h"
#include "legacy/sdk/app/IActivityErrorScreenService.h"

namespace Ombrel {
namespace Keldra::Reading::Gameplay {

// The way out of a game that can't go on: the error popup, whose button ends the session with `Exception`.
class GameFailure final : public Host::Object {
 public:
  static void Describe(Host::Description<GameFailure>& d);

  void Show(const std::string& message);  // which is logged and reported first
  void ShowPopup();                       // unless the game has ended already

 private:
  Host::Injected<ILogService> _logService;
  Host::Injected<IReadingActivityService> _activityService;
  Host::Injected<IActivityErrorScreenService> _errorScreen;
  Host::Injected<IGameSessionService> _session;
};

}  // namespace Keldra::Reading::Gameplay

using Keldra::Reading::Gameplay::GameFailure;

}  // namespace Ombrel
