#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "host/tasks/Routine.h"

namespace Host {

// A routine between its first step and its end, with what it waits for.
class RunningRoutine final : public Object {
 public:
  RunningRoutine(Routine routine, std::string tag, Phase phase)
      : _routine(std::move(routine)), _tag(std::move(tag)), _phase(phase) {}

  const std::string& Tag() const { return _tag; }

 private:
  friend class Routines;
  void Advance(Phase phase, Duration passed);
  void Step();
  void BeginWait(RoutineWait wait);
  bool IsWaitOver();
  int Kill();
  int SetPaused(bool isPaused);

  std::optional<Routine> _routine;
  std::string _tag;
  Phase _phase;
  bool _isPaused = false, _isStepping = false;
  std::uint64_t _lastFrame = 0;

  Duration _timeLeft{};
  RoutineHandle _awaited;
  std::function<bool()> _isOperationDone;
};

}  // namespace Host
