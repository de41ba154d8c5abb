/*
 * Ends a task by destroying its frame before its waiters resume, and logs an error that nobody
 * took.
 */
#include "host/tasks/Task.h"

#include "host/core/Log.h"

namespace Host {

TaskOutcome::~TaskOutcome() {
  if (Error && !IsTaken) Log::Exception(Error);
}

void TaskOutcome::Finish() {
  IsDone = true;
  while (!Waiters.IsAlone()) {
    auto waiter = static_cast<Waiter*>(Waiters.Next());
    waiter->Leave();
    waiter->Waiting.resume();
  }
}

void RunningTask::End::await_suspend(std::coroutine_handle<> frame) noexcept {
  // Saved first, as destroying the frame destroys `Ended` too.
  auto outcome = std::move(Ended._outcome);
  frame.destroy();
  outcome->Finish();
}

}  // namespace Host
