/*
 * Drives one coroutine from wait to wait: Advance counts the time down, Step resumes the frame and
 * BeginWait stores what it yielded. Kill and SetPaused go down the chain of awaited routines and
 * return how many they changed. The destroyed mark ends a routine, even when it is set from inside
 * its own step.
 */
#include "host/tasks/RunningRoutine.h"

#include "host/tasks/Routines.h"

namespace Host {

static void Report(const Error& failure) {
  if (failure && !failure.Is<MissingReferenceException>()) Log::Exception(failure);
}

void RunningRoutine::Advance(Phase phase, Duration passed) {
  if (IsDestroyed() || phase != _phase) return;
  if (auto& owner = _routine->_frame.promise().Owner; owner && owner->IsDestroyed()) return void(Kill());
  // Returning before the subtraction freezes the wait during a pause. Outside FixedUpdate a
  // routine steps at most once a frame.
  if (_isPaused || (phase != Phase::FixedUpdate && _lastFrame == The<Frames>().Number())) return;
  _timeLeft -= passed;
  if (IsWaitOver()) Step();
}

bool RunningRoutine::IsWaitOver() {
  if (_timeLeft > Frames::Slack || _awaited) return false;
  try {
    // The condition may kill this routine, which empties `_routine`, so Step must not follow.
    return (!_isOperationDone || _isOperationDone()) && !IsDestroyed();
  } catch (...) {
    Report(Error::Current());
    Kill();
    return false;
  }
}

void RunningRoutine::Step() {
  auto frame = _routine->_frame;
  _lastFrame = The<Frames>().Number();
  _timeLeft = {};
  _awaited = nullptr;
  _isOperationDone = nullptr;

  // While this is set, Kill leaves the running frame alone; it is released below.
  _isStepping = true;
  frame.resume();
  _isStepping = false;

  Report(frame.promise().Failure);
  if (!frame.done() && !IsDestroyed()) return BeginWait(std::exchange(frame.promise().Wait, Duration()));
  MarkDestroyed();
  _routine.reset();
}

void RunningRoutine::BeginWait(RoutineWait wait) {
  if (auto time = std::get_if<Duration>(&wait)) _timeLeft = *time;
  if (auto isDone = std::get_if<std::function<bool()>>(&wait)) _isOperationDone = std::move(*isDone);
  if (auto running = std::get_if<RoutineHandle>(&wait)) _awaited = *running;
  if (auto inner = std::get_if<Routine>(&wait)) _awaited = The<Routines>().Run(std::move(*inner), {}, _phase);

  if (!_awaited) return;
  // Run has already made the inner one's first step, before `_awaited` was set, so a kill or pause
  // from there is passed on here.
  if (IsDestroyed())
    _awaited->Kill();  // by the inner one's first step
  else if (_isPaused)
    _awaited->SetPaused(true);
}

int RunningRoutine::Kill() {
  if (IsDestroyed()) return 0;
  // Marked before going down the chain, so routines that await each other in a ring don't recurse
  // forever.
  MarkDestroyed();
  int count = 1 + (_awaited ? _awaited->Kill() : 0);
  if (!_isStepping) _routine.reset();
  return count;
}

int RunningRoutine::SetPaused(bool isPaused) {
  if (IsDestroyed() || std::exchange(_isPaused, isPaused) == isPaused) return 0;
  return 1 + (_awaited ? _awaited->SetPaused(isPaused) : 0);
}

}  // namespace Host
