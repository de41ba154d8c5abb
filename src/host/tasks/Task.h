#pragma once
#include <coroutine>
#include <memory>
#include <optional>
#include <type_traits>

#include "host/core/Object.h"
#include "host/core/Pending.h"

namespace Host {

// What a task leaves for those who wait for it. An error that nobody took goes to the log.
struct TaskOutcome {
  struct Waiter : Link {
    std::coroutine_handle<> Waiting;
  };

  ~TaskOutcome();
  void Finish();
  const Host::Error& TakeError() {
    IsTaken = true;
    return Error;
  }

  bool IsDone = false, IsTaken = false;
  Host::Error Error;
  Link Waiters;
};

template <class T>
struct TaskResult : TaskOutcome {
  std::optional<T> Value;
};

template <class T>
class TaskPromise;

// A started piece of work: it runs at once to its first real wait, then with the frames. Any number
// of others can await it, before or after its end. Every task converts to `Task<>`.
template <class T = void>
class [[nodiscard]] Task {
 public:
  using promise_type = TaskPromise<T>;
  using State = std::conditional_t<std::is_void_v<T>, TaskOutcome, TaskResult<T>>;

  Task()
    requires std::is_void_v<T>
      : _state(std::make_shared<State>()) {
    _state->IsDone = true;
  }  // nothing to wait for
  explicit Task(std::shared_ptr<State> state) : _state(std::move(state)) {}
  template <class U>
    requires std::is_void_v<T>
  Task(const Task<U>& other) : _state(other._state) {}

  bool IsDone() const { return _state->IsDone; }
  Error Failure() const { return IsDone() ? _state->TakeError() : Error(); }
  T Result() const { return ResultOf(*_state); }  // of a finished task: its value, or its error thrown
  void Forget() const {}                          // nobody will await it: a failure goes to the log

  auto operator co_await() const { return ResultAwaiter{{{}, _state}}; }
  // To go on whatever happens: `Error error = co_await Close().Outcome();` is empty when it went well.
  auto Outcome() const { return OutcomeAwaiter{{{}, _state}}; }

 private:
  template <class U>
  friend class Task;

  struct Awaiter {
    TaskOutcome::Waiter Waiter;
    std::shared_ptr<State> Awaited;
    bool await_ready() const { return Awaited->IsDone; }
    void await_suspend(std::coroutine_handle<> waiting) {
      Waiter.Waiting = waiting;
      Waiter.JoinBefore(Awaited->Waiters);
    }
  };
  struct ResultAwaiter : Awaiter {
    T await_resume() { return ResultOf(*this->Awaited); }
  };
  struct OutcomeAwaiter : Awaiter {
    Error await_resume() { return this->Awaited->TakeError(); }
  };

  static T ResultOf(State& state) {
    if (!state.IsDone) throw InvalidOperationException("The task has not ended");
    if (auto& error = state.TakeError()) error.Throw();
    if constexpr (!std::is_void_v<T>) return *state.Value;
  }

  std::shared_ptr<State> _state;
};

// The other end of a task that somebody completes by hand. Only the first completion counts, and the
// awaiters go on inside that call. Copies are the same source.
template <class T = void>
class TaskSource {
 public:
  Host::Task<T> Task() const { return Host::Task<T>(_state); }
  bool IsDone() const { return _state->IsDone; }

  template <class... V>
  void Complete(V&&... value) const {
    if (IsDone()) return;
    if constexpr (!std::is_void_v<T>) _state->Value.emplace(std::forward<V>(value)...);
    Finish();
  }
  void Fail(Error error) const {
    if (IsDone()) return;
    _state->Error = std::move(error);
    Finish();
  }
  void Cancel() const { Fail(OperationCancelledException()); }

 private:
  void Finish() const { std::shared_ptr(_state)->Finish(); }  // an awaiter may drop this source

  using State = typename Host::Task<T>::State;
  std::shared_ptr<State> _state = std::make_shared<State>();
};

// A running coroutine: known to the host, so that nothing pending outlives the program, and
// holding the object that it belongs to.
class RunningTask : private Pending {
 public:
  std::suspend_never initial_suspend() noexcept { return {}; }
  void unhandled_exception() { _outcome->Error = Error::Current(); }

  struct End {
    RunningTask& Ended;
    bool await_ready() noexcept { return false; }
    void await_suspend(std::coroutine_handle<>) noexcept;  // not inline: it destroys the frame that it is called from
    void await_resume() noexcept {}
  };
  End final_suspend() noexcept { return {*this}; }

 protected:
  void Drop() override { _frame.destroy(); }

  std::coroutine_handle<> _frame;
  Shared<const Object> _owner;
  std::shared_ptr<TaskOutcome> _outcome;
};

template <class T>
struct ReturningTask : RunningTask {
  template <class U = T>
  void return_value(U&& value) {
    T result = std::forward<U>(value);
    static_cast<TaskResult<T>&>(*_outcome).Value.emplace(std::move(result));
  }
};

template <>
struct ReturningTask<void> : RunningTask {
  void return_void() {}
};

// What the compiler makes for each call of a task. A member function hands it its object, to be kept.
template <class T>
class TaskPromise final : public ReturningTask<T> {
 public:
  TaskPromise() = default;
  template <std::derived_from<Object> Owner, class... A>
  TaskPromise(const Owner& owner, A&&...) {
    this->_owner = static_cast<const Object*>(&owner);
  }

  Task<T> get_return_object() {
    auto state = std::make_shared<typename Task<T>::State>();
    this->_frame = std::coroutine_handle<TaskPromise>::from_promise(*this);
    this->_outcome = state;
    return Task<T>(std::move(state));
  }
};

// A coroutine outlives its call: it keeps its object, and what it takes must be its own.
template <class T>
concept KeptByCoroutine =
    requires { sizeof(T); } && std::is_base_of_v<Object, std::remove_cvref_t<T>>;  // a lambda is still incomplete here

template <class First, class... Rest>
struct CoroutineRules {
  static_assert(!std::is_reference_v<First> || KeptByCoroutine<First>,
                "A coroutine is a member function of a Host::Object, or a free one that takes its parameters by value");
  static_assert((!std::is_reference_v<Rest> && ...), "A coroutine takes its parameters by value");
};

}  // namespace Host

template <class T, class First, class... Rest>
struct std::coroutine_traits<Host::Task<T>, First, Rest...> : Host::CoroutineRules<First, Rest...> {
  using promise_type = Host::TaskPromise<T>;
};
