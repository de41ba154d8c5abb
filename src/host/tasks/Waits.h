#pragma once
#include <functional>
#include <vector>

#include "host/frame/Frames.h"
#include "host/tasks/Cancel.h"
#include "host/tasks/Task.h"

// What a task can wait for. A wait whose token is cancelled throws OperationCancelledException.
namespace Host {

// A task's wait for a moment of the frame loop; it lives in the waiting task.
class [[nodiscard]] FrameWait : private Link {
 public:
  enum class Moment { Update, AfterAnimators, EndOfFrame };

  FrameWait(Moment moment, Duration time, std::function<bool()> condition, CancelToken token);
  static void ResumeDue(Moment moment);  // the frame loop

  bool await_ready() const { return _token.IsCancelled() || (_condition && _condition()); }  // what holds is no wait
  void await_suspend(std::coroutine_handle<> waiting);
  void await_resume() const;

 private:
  bool IsDue(const Frames& frames);
  void End();

  Moment _moment;
  Duration _until;
  std::uint64_t _firstFrame;
  std::function<bool()> _condition;
  CancelToken _token;
  CancelWatch _watch;
  Error _error;
  std::coroutine_handle<> _waiting;
};

FrameWait NextFrame(CancelToken token = {});
FrameWait AfterAnimators(CancelToken token = {});  // their next pass, which may be this frame's
FrameWait EndOfFrame(CancelToken token = {});
FrameWait Delay(Duration time, CancelToken token = {});  // scaled time; 0 ends in the next frame
// The condition is tested in the call, then once a frame.
FrameWait Until(std::function<bool()> condition, CancelToken token = {},
                FrameWait::Moment moment = FrameWait::Moment::Update);

Task<> WhenAll(std::vector<Task<>> tasks);             // the first failure fails it; the others go on
Task<std::size_t> WhenAny(std::vector<Task<>> tasks);  // the index of the first to end, or its failure

Task<> WaitFor(Task<> task, CancelToken token);

// Waits for a task that knows no token. Cancelling ends the wait; the task itself goes on.
template <class T>
Task<T> WaitFor(Task<T> task, CancelToken token) {
  co_await WaitFor(Task<>(task), token);
  co_return task.Result();
}

}  // namespace Host
