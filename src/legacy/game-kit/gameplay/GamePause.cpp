#include "legacy/game-kit/gameplay/GamePause.h"

#include "host/pointers/Pointers.h"

namespace Ombrel::Keldra::Reading::Gameplay {

void GamePause::Pause() {
  Host::The<Host::Pointers>().LoseAllNow();  // pieces in the child's hands are held, too, and fly home later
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
