#include "legacy/game-kit/gameplay/GamePause.h"

namespace Ombrel::Keldra::Reading::Gameplay {

void GamePause::Pause() {
  _scene.Set(true);  // first: this takes pieces out of hands, which the rest is to hold, too
  _holdsTimer |= _inactivity->IsCounting();
  _inactivity->PauseTimer(true);
  _audio->PauseAll();
  _routines->PauseAll();
}

void GamePause::Resume() {
  _scene.Set(false);
  if (std::exchange(_holdsTimer, false)) _inactivity->RestartTimer();
  _audio->ResumeAll();
  _routines->ResumeAll();
}

}  // namespace Ombrel::Keldra::Reading::Gameplay
