#pragma once
#include "host/frame/Standstill.h"
#include "legacy/game-kit/routines/GameRoutineService.h"
#include "legacy/sdk/activity/InactivityService.h"
#include "legacy/sdk/audio/GameAudioService.h"

namespace Ombrel {
namespace Keldra::Reading::Gameplay {

// Holds a game still: its scene, routines, sounds and idle timer. One `Resume` undoes any number of pauses; the idle
// time begins anew if it was counting. What a game that ends in its pause leaves behind is freed by the next scene.
class GamePause final : public Host::Object {
 public:
  GamePause(Host::Injected<IInactivityService> inactivity, Host::Injected<IGameAudioService> audio,
            Host::Injected<IGameRoutineService> routines)
      : _inactivity(std::move(inactivity)), _audio(std::move(audio)), _routines(std::move(routines)) {}

  void Pause();
  void Resume();

 private:
  Host::Injected<IInactivityService> _inactivity;
  Host::Injected<IGameAudioService> _audio;
  Host::Injected<IGameRoutineService> _routines;
  Host::SceneHold _scene;
  bool _holdsTimer = false;
};

}  // namespace Keldra::Reading::Gameplay

using Keldra::Reading::Gameplay::GamePause;

}  // namespace Ombrel
