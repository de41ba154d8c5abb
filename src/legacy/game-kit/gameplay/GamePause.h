#pragma once
#include <vector>

#include "host/animators/Animator.h"
#include "legacy/game-kit/routines/GameRoutineService.h"
#include "legacy/sdk/activity/InactivityService.h"
#include "legacy/sdk/audio/GameAudioService.h"

namespace Ombrel {
namespace Keldra::Reading::Gameplay {

// Holds a game still: some animators, its idle timer, sounds and routines, and all tweens. One `Resume` undoes any
// number of pauses, and starts no animator or timer that stood still before. The tweens of a game that ends in its
// pause are freed by the next scene.
class GamePause final : public Host::Object {
 public:
  using Animators = std::vector<Host::Ref<Host::Animator>>;

  GamePause(Host::Injected<IInactivityService> inactivity, Host::Injected<IGameAudioService> audio,
            Host::Injected<IGameRoutineService> routines)
      : _inactivity(std::move(inactivity)), _audio(std::move(audio)), _routines(std::move(routines)) {}

  void Pause(const Animators& animators);
  void Resume();

 private:
  Host::Injected<IInactivityService> _inactivity;
  Host::Injected<IGameAudioService> _audio;
  Host::Injected<IGameRoutineService> _routines;
  Animators _animatorsToResume;
  bool _holdsTimer = false;
};

}  // namespace Keldra::Reading::Gameplay

using Keldra::Reading::Gameplay::GamePause;

}  // namespace Ombrel
