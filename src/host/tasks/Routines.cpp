#include "host/tasks/Routines.h"

namespace Host {

Routines::Routines() {
  auto& frames = The<Frames>();
  frames.On(Phase::FixedUpdate).Add([this] { Advance(Phase::FixedUpdate, Frames::FixedStep); });
  for (auto phase : {Phase::Update, Phase::LateUpdate})
    frames.On(phase).Add([this, phase] { Advance(phase, The<Frames>().Delta()); });
}

RoutineHandle Routines::Run(Routine routine, std::string tag, Phase phase) {
  if (phase != Phase::Update && phase != Phase::LateUpdate && phase != Phase::FixedUpdate)
    throw ArgumentException("Routines run in one of the three update phases");
  auto running = Make<RunningRoutine>(std::move(routine), std::move(tag), phase);
  _running.push_back(running);
  running->Step();
  return running;
}

int Routines::Kill(const std::string& tag) {
  return ForTagged(tag, [](auto& routine) { return routine.Kill(); });
}
int Routines::Pause(const std::string& tag) {
  return ForTagged(tag, [](auto& routine) { return routine.SetPaused(true); });
}
int Routines::Resume(const std::string& tag) {
  return ForTagged(tag, [](auto& routine) { return routine.SetPaused(false); });
}

int Routines::ForTagged(const std::string& tag, const std::function<int(RunningRoutine&)>& change) {
  int count = 0;
  for (std::size_t i = 0, end = _running.size(); i < end; ++i)
    if (!tag.empty() && _running[i]->Tag() == tag) count += change(*_running[i]);
  return count;
}

void Routines::Advance(Phase phase, Duration passed) {
  for (std::size_t i = 0, end = _running.size(); i < end; ++i) _running[i]->Advance(phase, passed);
  std::erase_if(_running, [](auto& routine) { return routine->IsDestroyed(); });
}

void Routines::Dispose() {
  for (auto& routine : std::exchange(_running, {})) routine->Kill();
}

}  // namespace Host
