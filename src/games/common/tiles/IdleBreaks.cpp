/*
 * Two routines share the work: one checks each frame whether the animator rests, and on a change
 * kills or starts the other, which waits a random time and fires, over and over.
 */
#include "games/common/tiles/IdleBreaks.h"

#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Games::Common {

constexpr float ShortestRest = 6, LongestRest = 8;

void IdleBreaks::Start() {
  Stop();
  _idleBreakMainRoutine = _routines->Run(IdleBreakRoutine());
}

void IdleBreaks::Stop() {
  _routines->KillRoutine(_idleBreakRoutine);
  _routines->KillRoutine(_idleBreakMainRoutine);
  // Lets the next Start see a figure already at rest as a change, and so begin its waits.
  _lastWasIdle = false;
}

Routine IdleBreaks::IdleBreakRoutine() {
  while (_animator) {
    if (IsIdle() != _lastWasIdle) {
      _lastWasIdle = !_lastWasIdle;
      _routines->KillRoutine(_idleBreakRoutine);
      // Drops a break that was set but not yet taken up.
      for (auto& trigger : _setup.Triggers) _animator->ResetTrigger(trigger);
      if (_lastWasIdle) _idleBreakRoutine = _routines->Run(StartRandomIdleBreak(), _setup.RoutineTag);
    }
    co_yield 0s;
  }
  _routines->KillRoutine(_idleBreakRoutine);
}

Routine IdleBreaks::StartRandomIdleBreak() {
  while (true) {
    co_yield Duration(MathUtilities::GetRandom(ShortestRest, LongestRest));
    // The animator may have gone during the wait.
    if (!_animator) co_return;
    if (_setup.Fire)
      _setup.Fire();
    else
      _animator->SetTrigger(_setup.Triggers.front());
  }
}

}  // namespace Ombrel::Games::Common
