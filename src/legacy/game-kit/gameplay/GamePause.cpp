#include "legacy/game-kit/gameplay/GamePause.h"

#include "host/pointers/Pointers.h"

namespace Ombrel::Keldra::Reading::Gameplay {

void GamePause::Pause() {
  Host::The<Host::Pointers>().LoseAllNow();  // what this takes out of hands is held, too, until it flies home
  _holdsTimer |= _inactivity->IsCounting();
  _inactivity->PauseTimer(true);
  _audio->PauseAll();
  _routines->PauseAll();
  _scene.Set(true);
}

void GamePause::Resume() {
  _scene.Set(false);
  if (std::exchange(_holdsTimer, false)) _inactivity->RestartTimer();
  _audio->ResumeAll();
  _routines->ResumeAll();
}

}  // namespace Ombrel::Keldra::Reading::Gameplay
