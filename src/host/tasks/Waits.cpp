/*
 * Suspends tasks until a moment of the frame loop and builds the combined waits. A FrameWait links
 * itself into the list for its moment and standstill, and ResumeDue walks those lists and resumes
 * what is due. A cancelled token ends a wait through the same End, normally inside the cancelling
 * call. WhenAll, WhenAny and WaitFor each use a TaskSource, to which Report carries the end of a
 * part.
 */
#include "host/tasks/Waits.h"

#include <array>
#include <climits>
#include <map>

#include "host/frame/Standstill.h"

namespace Host {

using Moment = FrameWait::Moment;

// The waits for a moment, by the standstill in which or after which they began: each holds the older ones.
using Generations = std::map<int, Link>;
// The greatest key, so these waits are walked after the others.
static constexpr int Unholdable = INT_MAX;

static Generations& WaitsFor(Moment moment) {
  static std::array<Generations, 3> waits;
  return waits[static_cast<std::size_t>(moment)];
}

static bool isUnheld = false;  // the wait that begins

// The one whose condition is being tested. Should that cancel it, it ends when the condition has returned.
static const FrameWait* tested = nullptr;

// Slack is taken off so that rounding can't cost a delay one more frame. An Update wait can end in
// the next frame at the earliest, the other moments still in this one.
FrameWait::FrameWait(Moment moment, Duration time, std::function<bool()> condition, CancelToken token)
    : _moment(moment),
      _until(The<Frames>().Time() + time - Frames::Slack),
      _firstFrame(The<Frames>().Number() + (moment == Moment::Update ? 1 : 0)),
      _condition(std::move(condition)),
      _token(std::move(token)) {}

void FrameWait::ResumeDue(Moment moment) {
  auto& frames = The<Frames>();
  auto& standstill = The<Standstill>();
  auto& generations = WaitsFor(moment);
  std::erase_if(generations, [](auto& each) { return each.second.IsAlone(); });
  Generations ends;  // those that begin to wait during the walk come after them
  for (auto& [number, waits] : generations) ends[number].JoinBefore(waits);

  for (auto& [number, end] : ends) {
    Link next;
    for (Link* link = generations[number].Next(); link != &end; link = next.Next()) {
      // `next` keeps the place behind `link`, since a resumed task may remove other waits. If A
      // cancels the B that follows it, `next` still leads on to what came after B.
      next.JoinBefore(*link->Next());
      auto wait = static_cast<FrameWait*>(link);
      if (standstill.HoldsWhatBeganIn(number)) {
        // The deadline moves with the clock, so a held delay keeps the time it had left.
        wait->_until += frames.Delta();
        continue;
      }
      tested = wait;
      bool isDue = wait->IsDue(frames) || wait->_token.IsCancelled();
      tested = nullptr;
      if (isDue) wait->End();
    }
  }
}

void FrameWait::await_suspend(std::coroutine_handle<> waiting) {
  _waiting = waiting;
  JoinBefore(WaitsFor(_moment)[std::exchange(isUnheld, false) ? Unholdable : The<Standstill>().Number()]);
  // Started last, because a cancel calls End, which needs `_waiting` and the link in place.
  _watch.Start(_token, [this] { End(); });
}

void Unheld::await_suspend(std::coroutine_handle<> waiting) {
  isUnheld = true;
  Wait.await_suspend(waiting);
}

void FrameWait::await_resume() const {
  if (_error) _error.Throw();
  if (_token.IsCancelled()) throw OperationCancelledException();
}

bool FrameWait::IsDue(const Frames& frames) {
  if (frames.Number() < _firstFrame || frames.Time() < _until) return false;
  try {
    return !_condition || _condition();
  } catch (...) {
    // Kept for await_resume, so that it is thrown in the waiting task and not in the frame loop.
    _error = Error::Current();
    return true;
  }
}

void FrameWait::End() {
  if (this == tested) return;
  // Both come before the resume, which may destroy the coroutine and this wait with it.
  Leave();
  _watch.Stop();
  _waiting.resume();
}

FrameWait NextFrame(CancelToken token) { return {Moment::Update, 0s, nullptr, std::move(token)}; }
FrameWait AfterAnimators(CancelToken token) { return {Moment::AfterAnimators, 0s, nullptr, std::move(token)}; }
FrameWait EndOfFrame(CancelToken token) { return {Moment::EndOfFrame, 0s, nullptr, std::move(token)}; }
FrameWait Delay(Duration time, CancelToken token) { return {Moment::Update, time, nullptr, std::move(token)}; }
FrameWait Until(std::function<bool()> condition, CancelToken token, Moment moment) {
  return {moment, 0s, std::move(condition), std::move(token)};
}

// Tells `whole` how one of its parts ended. A failure that comes too late for that goes to the log.
template <class T>
static Task<> Report(Task<> part, TaskSource<T> whole, std::function<void()> onSuccess) {
  Error error = co_await part.Outcome();
  if (!error)
    onSuccess();
  else if (whole.IsDone())
    error.Throw();
  else
    whole.Fail(error);
}

Task<> WhenAll(std::vector<Task<>> tasks) {
  if (tasks.empty()) return {};
  TaskSource<> all;
  // A failed part never lowers the count: of three tasks with one failure it stops at 1, so only
  // the failure ends `all`.
  auto open = std::make_shared<std::size_t>(tasks.size());
  for (auto& task : tasks) {
    Report(task, all, [all, open] {
      if (--*open == 0) all.Complete();
    }).Forget();
  }
  return all.Task();
}

Task<std::size_t> WhenAny(std::vector<Task<>> tasks) {
  if (tasks.empty()) throw ArgumentException("There is no task to wait for");
  TaskSource<std::size_t> any;
  // Tasks that have already ended report within this loop, so the lowest index among them wins.
  for (std::size_t i = 0; i < tasks.size(); ++i) Report(tasks[i], any, [any, i] { any.Complete(i); }).Forget();
  return any.Task();
}

Task<> WaitFor(Task<> task, CancelToken token) {
  TaskSource<> either;
  CancelWatch watch(token, [either] { either.Cancel(); });
  Report(task, either, [either] { either.Complete(); }).Forget();
  co_await either.Task();
}

}  // namespace Host
