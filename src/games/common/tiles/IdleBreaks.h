#pragma once
#include "host/animators/Animator.h"
#include "legacy/game-kit/routines/GameRoutineService.h"

namespace Ombrel::Games::Common {

// Breaks a figure's pose every 6 to 8 seconds, for as long as its animator rests in a state with the idle tag.
class IdleBreaks final : public Host::Object {
 public:
  struct Setup {
    std::string RoutineTag;  // of the waits: killing it calls breaks off until the figure next comes to rest
    std::string IdleTag = "Idle";
    std::vector<std::string> Triggers = {"IdleBreak"};  // are reset whenever it begins or ends its rest
    Host::Callback<> Fire;                              // without one, a break sets the first trigger
  };

  IdleBreaks(Host::Injected<IGameRoutineService> routines, Host::Ref<Host::Animator> animator, Setup setup)
      : _routines(std::move(routines)), _animator(std::move(animator)), _setup(std::move(setup)) {}

  void Start();  // it ends with the animator
  void Stop();
  bool IsIdle() const { return _animator && _animator->State().HasTag(_setup.IdleTag); }

 private:
  Host::Routine IdleBreakRoutine();
  Host::Routine StartRandomIdleBreak();

  Host::Injected<IGameRoutineService> _routines;
  Host::Ref<Host::Animator> _animator;
  Setup _setup;
  Host::RoutineHandle _idleBreakMainRoutine, _idleBreakRoutine;
  bool _lastWasIdle = false;
};

}  // namespace Ombrel::Games::Common
