#pragma once
#include <coroutine>
#include <functional>
#include <utility>
#include <variant>

#include "host/frame/Frames.h"
#include "host/tasks/Task.h"

namespace Host {

class RunningRoutine;
using RoutineHandle = Ref<RunningRoutine>;  // tests true until the routine has ended or was killed

// The legacy side's coroutine: a script that `Routines` steps once a frame. It says what it waits for:
//
//   co_yield 0s;                               // the next frame
//   co_yield 1.5s;                             // scaled time
//   co_yield Blink(3);                         // another routine, which ends and pauses with this one
//   co_yield handle;                           // the same for one that is running already
//   co_yield [web] { return web->IsDone(); };  // the end of an operation
class [[nodiscard]] Routine {
 public:
  struct promise_type;

  Routine(Routine&& other) noexcept : _frame(std::exchange(other._frame, nullptr)) {}
  Routine& operator=(Routine other) noexcept {
    std::swap(_frame, other._frame);
    return *this;
  }
  ~Routine() {
    if (_frame) _frame.destroy();
  }

 private:
  friend class RunningRoutine;
  explicit Routine(std::coroutine_handle<promise_type> frame) : _frame(frame) {}
  std::coroutine_handle<promise_type> _frame;
};

using RoutineWait = std::variant<Duration, Routine, RoutineHandle, std::function<bool()>>;

struct Routine::promise_type {
  promise_type() = default;
  template <std::derived_from<Object> T, class... A>
  promise_type(const T& owner, A&&...) : Owner(static_cast<const Object*>(&owner)) {}

  Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
  std::suspend_always initial_suspend() noexcept { return {}; }
  std::suspend_always final_suspend() noexcept { return {}; }
  std::suspend_always yield_value(RoutineWait wait) {
    Wait = std::move(wait);
    return {};
  }
  void return_void() {}
  void unhandled_exception() { Failure = Error::Current(); }
  template <class Awaited>
  void await_transform(Awaited&&) = delete;  // routines yield, tasks await

  Shared<const Object> Owner;
  RoutineWait Wait;
  Error Failure;
};

}  // namespace Host

template <class First, class... Rest>
struct std::coroutine_traits<Host::Routine, First, Rest...> : Host::CoroutineRules<First, Rest...> {
  using promise_type = Host::Routine::promise_type;
};
