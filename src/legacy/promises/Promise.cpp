/*
 * Settles promises and tells those who wait for them. A promise gathers handlers while it is
 * pending and leaves that state through Fail or SettleResolved, which call the handlers that fit
 * the outcome; Finish then runs the finally handlers and clears the lists. A resolve, catch or
 * finally handler added later is not stored, but called at once if it fits. Follow and DependOn
 * tie promises together: outcomes travel forward through handlers, cancel requests back through
 * CancelRequested.
 */
#include "legacy/promises/Promise.h"

#include <algorithm>

#include "host/frame/Facility.h"
#include "host/types/Enums.h"

using namespace Host;

namespace Ombrel::Promises::V1::Core {

using namespace Events;

namespace {

struct Watchers : Facility {
  PromiseEvent<UncaughtExceptionEventArgs> UncaughtExceptionThrown;
  PromiseEvent<PromiseStateChangedEventArgs> PromiseStateChanged;
};

}  // namespace

Promise<>::Promise(std::string name) { Announce(std::move(name)); }

// Kept apart from the constructor because a typed promise calls it from its own constructor body,
// so that watchers hear of it only when its value and handler lists exist.
void Promise<>::Announce(std::string name) {
  NotifyTransitionStateChanged(PromiseTransistionState::Initialized);
  Name = std::move(name);
}

IPromise<> Promise<>::Resolved() {
  auto promise = Make<Promise>();
  promise->Resolve();
  return promise;
}

IPromise<> Promise<>::Failed(Host::Error e) {
  auto promise = Make<Promise>();
  promise->Fail(std::move(e));
  return promise;
}

void Promise<>::Resolve() {
  RefuseUnlessPending("resolve");
  SettleResolved();
}

void Promise<>::Fail(Host::Error exception) {
  RefuseUnlessPending("fail");
  if (!exception) throw ArgumentNullException("A promise can only fail with an error");
  _error = std::move(exception);
  _state = PromiseState::Failed;
  NotifyTransitionStateChanged(PromiseTransistionState::FailedBeforeCallbacks);
  for (auto& handler : _catchHandlers)
    if (handler.Accepts(_error)) handler.Callback(_error);
  Finish(PromiseTransistionState::FailedAfterCallbacks);
}

IPromise<> Promise<>::Catch(Callback<const Host::Error&> callback) {
  if (callback) AddFailHandler({[](const Host::Error&) { return true; }, std::move(callback)});
  return this;
}

IPromise<> Promise<>::Finally(Callback<> callback) {
  Detail::Require(callback, "Finally() callback can not be null");
  if (_state == PromiseState::Pending)
    _finallyHandlers.push_back(std::move(callback));
  else
    callback();
  return this;
}

void Promise<>::Done() {
  // The handler may lie in this promise's own list, where a Shared would make the promise keep
  // itself alive.
  Catch([self = Ref(this)](const Host::Error& error) {
    // While Fail walks the list, this check counts itself. With one general Catch besides Done()
    // the count is 2, and the error is left to that handler; with Done() alone it is 1, and the
    // error goes on. A promise that depends on this one is a taker too, through the Catch in
    // DependOn.
    const auto takers = std::ranges::count_if(self->_catchHandlers, [&](auto& each) { return each.Accepts(error); });
    if (takers > 1) return;  // one of them is this very check
    if (UncaughtExceptionThrown().IsEmpty()) error.Throw();
    UncaughtExceptionThrown().Raise(self, {error});
  });
}

void Promise<>::Done(Callback<> callback) { Then(std::move(callback))->Done(); }

IPromise<> Promise<>::Progress(Callback<float> progressHandler) {
  if (_state == PromiseState::Pending) _progressHandlers.push_back(std::move(progressHandler));
  return this;
}

void Promise<>::SetProgress(float value) {
  if (_state != PromiseState::Pending)
    throw Exceptions::PromiseException(Format("Failed to set progress, invalid promise state {0}", NameOf(_state)));
  _progress = value;
  // The walk uses a copy because a handler may settle the promise, which empties the real list. If
  // the first of two handlers resolves it, the second is not called. A handler added from inside
  // another is refused once that one returns.
  const auto handlers = _progressHandlers;
  for (auto& handler : handlers) {
    handler(value);
    if (_state != PromiseState::Pending) return;
    if (_progressHandlers.size() != handlers.size())
      throw InvalidOperationException("A progress handler was added while they were being called");
  }
}

void Promise<>::RequestCancel() {
  if (_state == PromiseState::Pending) CancelRequested.Raise(this, {});
}

PromiseEvent<UncaughtExceptionEventArgs>& Promise<>::UncaughtExceptionThrown() {
  return The<Watchers>().UncaughtExceptionThrown;
}

PromiseEvent<PromiseStateChangedEventArgs>& Promise<>::PromiseStateChanged() {
  return The<Watchers>().PromiseStateChanged;
}

void Promise<>::Follow(const IPromise<>& chainedPromise, bool takesValue) {
  if (!chainedPromise) throw NullReferenceException("The callback of Chain() returned no promise");
  DependOn(*chainedPromise);
  // The waiting promise is held by a Shared, so it lives until the chained one lets go of its
  // handlers. The chained one is only a Ref, since this handler lies in its own list.
  auto resolve = [self = Shared(this), chained = Ref<Promise>(chainedPromise)] { self->ResolveLike(*chained); };
  takesValue ? chainedPromise->AddValueHandler(resolve) : chainedPromise->AddResolveHandler(resolve);
}

void Promise<>::DependOn(Promise& source) {
  source.Catch([self = Shared(this)](const Host::Error& error) { self->Fail(error); });
  ForwardCancel({&source});
}

// The targets hold this promise through their handlers, so it must not hold them.
void Promise<>::ForwardCancel(const std::vector<IPromise<>>& targets) {
  // When the source had already failed, DependOn arrives here with this promise failed too, and no
  // cancel request needs passing on.
  if (_state != PromiseState::Pending) return;
  CancelRequested.Add([targets = std::vector<Ref<Promise>>(targets.begin(), targets.end())](auto&&...) {
    for (auto& target : targets)
      if (target) target->RequestCancel();
  });
}

void Promise<>::RefuseUnlessPending(std::string_view wish) const {
  if (_state == PromiseState::Resolved)
    throw InvalidOperationException(Format("Can't {0} a promise; promise has already resolved", wish));
  if (_state == PromiseState::Failed)
    throw InvalidOperationException(
        Format("Can't {0} a promise; promise has already failed with error {1}", wish, _error.Text()));
}

// The lists can't grow while they are walked: a settled promise calls a new handler at once.
void Promise<>::SettleResolved() {
  _state = PromiseState::Resolved;
  NotifyTransitionStateChanged(PromiseTransistionState::ResolvedBeforeCallbacks);
  CallValueHandlers();
  for (auto& handler : _pureResolveHandlers) handler();
  Finish(PromiseTransistionState::ResolvedAfterCallbacks);
}

// Clearing comes after the last handler and lets go of what the handlers captured, such as the
// waiting promises that DependOn holds. Watchers are told after that.
void Promise<>::Finish(PromiseTransistionState moment) {
  for (auto& handler : _finallyHandlers) handler();
  ClearPromiseHandlers();
  NotifyTransitionStateChanged(moment);
}

void Promise<>::AddResolveHandler(Callback<> resolveCallback) {
  if (_state == PromiseState::Pending)
    _pureResolveHandlers.push_back(std::move(resolveCallback));
  else if (_state == PromiseState::Resolved)
    resolveCallback();
}

void Promise<>::AddFailHandler(PromiseCatchHandler handler) {
  if (_state == PromiseState::Pending)
    _catchHandlers.push_back(std::move(handler));
  else if (_state == PromiseState::Failed && handler.Accepts(_error))
    handler.Callback(_error);
}

void Promise<>::ClearPromiseHandlers() {
  _pureResolveHandlers.clear();
  _catchHandlers.clear();
  _finallyHandlers.clear();
  _progressHandlers.clear();
  CancelRequested.Clear();
}

void Promise<>::NotifyTransitionStateChanged(PromiseTransistionState promiseTransistionState) {
  if (!PromiseStateChanged().IsEmpty()) PromiseStateChanged().Raise(this, {this, promiseTransistionState});
}

}  // namespace Ombrel::Promises::V1::Core
