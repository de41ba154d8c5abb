#pragma once
#include <string>
#include <vector>

#include "host/frame/Facility.h"
#include "host/tasks/Routine.h"
#include "host/tasks/RunningRoutine.h"

namespace Host {

// Runs routines. One ends quietly when the component that it belongs to, or an object that it uses,
// has been destroyed; any other error is logged and ends that routine alone.
class Routines final : public Facility {
 public:
  Routines();

  // The first step runs inside the call, the others in `phase`: Update, LateUpdate or FixedUpdate.
  RoutineHandle Run(Routine routine, std::string tag = {}, Phase phase = Phase::Update);

  // Each also reaches the routines that these wait for, and answers how many it changed.
  // They may be called from inside a routine's own step.
  int Kill(const RoutineHandle& routine) { return routine ? routine->Kill() : 0; }
  int Pause(const RoutineHandle& routine) { return routine ? routine->SetPaused(true) : 0; }
  int Resume(const RoutineHandle& routine) { return routine ? routine->SetPaused(false) : 0; }
  int Kill(const std::string& tag);
  int Pause(const std::string& tag);
  int Resume(const std::string& tag);

  const std::vector<Shared<RunningRoutine>>& Running() const { return _running; }  // and those that have just ended

  void Dispose() override;

 private:
  void Advance(Phase phase, Duration passed);
  int ForTagged(const std::string& tag, const std::function<int(RunningRoutine&)>& change);

  std::vector<Shared<RunningRoutine>> _running;
};

}  // namespace Host
