#include "legacy/game-kit/gameplay/GamePause.h"

#include "host/tweens/Tweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Gameplay {

void GamePause::Pause(const Animators& animators) {
  for (auto& animator : animators) {
    if (!animator || !animator->IsEnabled()) continue;
    animator->SetEnabled(false);
    _animatorsToResume.push_back(animator);
  }
  _holdsTimer |= _inactivity->IsCounting();
  _inactivity->PauseTimer(true);
  _audio->PauseAll();
  _routines->PauseAll();
  Tweens::PauseAll();
}

void GamePause::Resume() {
  for (auto& animator : std::exchange(_animatorsToResume, {}))
    if (animator) animator->SetEnabled(true);
  if (std::exchange(_holdsTimer, false)) _inactivity->PauseTimer(false);
  _audio->ResumeAll();
  _routines->ResumeAll();
  Tweens::ResumeAll();
}

}  // namespace Ombrel::Keldra::Reading::Gameplay
