#pragma once
#include <functional>
#include <string>
#include <type_traits>
#include <vector>

#include "host/core/Pending.h"
#include "host/core/Text.h"
#include "host/core/TypeName.h"
#include "host/tasks/Task.h"
#include "legacy/promises/OwnedStep.h"
#include "legacy/promises/PromiseEvents.h"
#include "legacy/promises/PromiseException.h"

// Whoever owns a piece of work makes a promise, `Make<Promise<>>()` or `Make<Promise<int>>()`, and later calls
// `Resolve` or `Fail`. All handlers run inside that call, in the order in which they were added; one that is added
// later runs at once. What a handler throws is not caught: it reaches the owner.
//
//   call           the callback returns   the call gives
//   Then(f)        nothing                the same promise
//   Then(f)        a value T              a new Promise<T> of that value
//   Then(f)        a promise              what Chain gives
//   Chain(f)       a promise              a new promise that settles as that one does
//   Catch(f)                              the same promise; f gets the error, which is not used up
//   Catch<E>(f)                           the same, for errors of class E
//   Finally(f)                            the same promise; f runs last, after either outcome
//   Done(), Done(f)                       nothing; an error that no other handler takes is thrown
//
// A new promise fails when the one before it fails, and passes a cancel request back to whichever is pending.
// On a typed promise a callback may take the value. Further arguments of `Then` and `Chain` are copied and handed
// to the callback after it.
//
// A step names its owner first. When that has been destroyed or deleted the step does not run, and a promise that
// waits for it stays pending: the chain ends with its object. So such a step, and no other, may capture `this`.
//
//   return _assets->Load(key)
//       ->Then(this, [this](const Picture& picture) { _card->Show(picture); })
//       ->Chain(this, &Round::Ask, question)
//       ->Finally(this, &Round::Unlock);
namespace Ombrel::Promises::V1::Core {

enum class PromiseState { Pending, Resolved, Failed };

// One step of a `Sequence`: `{this, &Round::Ask, question}`, `{this, [this] { ... }}` or a function without an owner.
// An owner's step that returns nothing is done at once.
class SequenceStep : public std::function<IPromise<>()> {
 public:
  using function::function;
  template <StepOwner O, class F, class... P>
  SequenceStep(O owner, F step, P... properties);
};

// Work that ends without a value, and the base of work that ends with one.
template <>
class Promise<void> : public Host::Object, private Host::Pending {
 public:
  using Factories = std::vector<SequenceStep>;

  explicit Promise(std::string name = "");
  static IPromise<> Resolved();
  static IPromise<> Failed(Host::Error e);

  std::string Name;
  PromiseState State() const { return _state; }
  const Host::Error& Error() const { return _error; }

  virtual void Resolve();
  void Fail(Host::Error exception);

  template <class F = Host::Callback<>, class... P>
  auto Then(F callback, P... properties) {
    return Continue<>(*this, std::move(callback), std::move(properties)...);
  }
  template <class F, class... P>
  auto Chain(F callback, P... properties) {
    return StartChain<>(*this, std::move(callback), std::move(properties)...);
  }
  template <class F>
  auto ChainInternal(F callback);  // `Chain` finds a missing callback when it is due, this one at once
  IPromise<> Catch(Host::Callback<const Host::Error&> callback);
  template <class TException>
  IPromise<> Catch(std::type_identity_t<Host::Callback<const TException&>> callback);
  IPromise<> Finally(Host::Callback<> callback);
  void Done();
  void Done(Host::Callback<> callback);

  template <StepOwner O, class F, class... P>
  auto Then(O owner, F step, P... properties) {
    return Then(OwnedStep(std::move(owner), std::move(step)), std::move(properties)...);
  }
  template <StepOwner O, class F, class... P>
  auto Chain(O owner, F step, P... properties) {
    return Chain(OwnedStep(std::move(owner), std::move(step)), std::move(properties)...);
  }
  template <StepOwner O, class F>
  IPromise<> Catch(O owner, F step);
  template <StepOwner O, class F>
  IPromise<> Finally(O owner, F step);

  // These settle the promise that they are called on, and give it back. The first error fails it.
  IPromise<> All(const std::vector<IPromise<>>& promises);
  IPromise<> Any(const std::vector<IPromise<>>& promises);  // as the first to settle; the others go on
  IPromise<> Sequence(Factories promises);                  // each step starts when the one before has resolved

  IPromise<> Progress(Host::Callback<float> progressHandler);
  void SetProgress(float value);
  float GetProgress() const { return _progress; }

  // Asks the owner of the work to give up, which it does by failing the promise.
  void RequestCancel();
  Events::PromiseEvent<Events::PromiseCancelRequestedEventArgs> CancelRequested;

  // About every promise of the run.
  static Events::PromiseEvent<Events::UncaughtExceptionEventArgs>& UncaughtExceptionThrown();
  static Events::PromiseEvent<Events::PromiseStateChangedEventArgs>& PromiseStateChanged();

 private:
  template <class T1>
  friend class Promise;

  struct PromiseCatchHandler {
    bool (*Accepts)(const Host::Error&);
    Host::Callback<const Host::Error&> Callback;
  };
  // A sequence. Both functions get the step before, which has resolved; none if there was none.
  struct Steps {
    std::size_t Count;
    std::function<IPromise<>(std::size_t index, const IPromise<>& before)> Start;
    std::function<void(const IPromise<>& last)> Finish;
    bool PassValues = false;  // each is then awaited among its typed handlers
  };
  struct Unannounced {};

  explicit Promise(Unannounced) {}
  void Announce(std::string name);

  // `V` is the source's value, where the callback takes it.
  template <class... V, class Source, class F, class... P>
  static auto Continue(Source& source, F callback, P... properties);
  template <class... V, class Source, class F, class... P>
  static auto StartChain(Source& source, F callback, P... properties);
  void Follow(const IPromise<>& chainedPromise, bool takesValue);
  void DependOn(Promise& source);
  void FailUnlessSettled(const Host::Error& error);
  void ForwardCancel(const std::vector<IPromise<>>& targets);
  void RunSteps(std::shared_ptr<Steps> steps, std::size_t index = 0, IPromise<> before = nullptr);
  IPromise<std::vector<IPromise<>>> SequenceOfResults(Factories promises);

  void RefuseUnlessPending(std::string_view wish) const;
  void SettleResolved();
  void Finish(Events::PromiseTransistionState moment);
  void AddResolveHandler(Host::Callback<> resolveCallback);
  void AddFailHandler(PromiseCatchHandler handler);
  void NotifyTransitionStateChanged(Events::PromiseTransistionState promiseTransistionState);
  void Drop() override { ClearPromiseHandlers(); }

  virtual void AddValueHandler(Host::Callback<> callback) { AddResolveHandler(std::move(callback)); }
  virtual void CallValueHandlers() {}
  virtual void ResolveLike(const Promise& other) { Resolve(); }  // which is of the same class
  virtual void ClearPromiseHandlers();

  PromiseState _state = PromiseState::Pending;
  Host::Error _error;
  std::vector<Host::Callback<>> _pureResolveHandlers;
  std::vector<PromiseCatchHandler> _catchHandlers;
  std::vector<Host::Callback<>> _finallyHandlers;
  std::vector<Host::Callback<float>> _progressHandlers;
  float _progress = 0;
};

// Work that ends with a value. All handlers that take the value run before all that don't.
template <class T1>
class Promise final : public Promise<void> {
 public:
  using Step = std::function<IPromise<T1>(const T1& value)>;
  using Fold = std::function<IPromise<T1>(const T1& element, const T1& accumulated)>;

  explicit Promise(std::string name = "") : Promise<void>(Unannounced{}) { Announce(std::move(name)); }
  static IPromise<T1> Resolved(T1 value);
  static IPromise<T1> Failed(Host::Error e);

  const T1& Value() const { return _resolvedValue; }  // the default one until it has resolved
  void Resolve(T1 value);
  void Resolve() override { Resolve(T1()); }
  void Dispose() override { _resolvedValue = T1(); }

  template <class F = Host::Callback<const T1&>, class... P>
  auto Then(F callback, P... properties);
  IPromise<T1> Then(Host::Callback<> callback) { return Same(Promise<void>::Then(std::move(callback))); }
  template <class F, class... P>
  auto Chain(F callback, P... properties);
  template <class F>
  auto ChainInternal(F callback);
  IPromise<T1> Catch(Host::Callback<const Host::Error&> callback) {
    return Same(Promise<void>::Catch(std::move(callback)));
  }
  template <class TException>
  IPromise<T1> Catch(std::type_identity_t<Host::Callback<const TException&>> callback) {
    return Same(Promise<void>::Catch<TException>(std::move(callback)));
  }
  IPromise<T1> Finally(Host::Callback<> callback) { return Same(Promise<void>::Finally(std::move(callback))); }
  IPromise<T1> Progress(Host::Callback<float> handler) { return Same(Promise<void>::Progress(std::move(handler))); }
  using Promise<void>::Done;
  void Done(Host::Callback<const T1&> callback);

  template <StepOwner O, class F, class... P>
  auto Then(O owner, F step, P... properties) {
    return Then(OwnedStep(std::move(owner), std::move(step)), std::move(properties)...);
  }
  template <StepOwner O, class F, class... P>
  auto Chain(O owner, F step, P... properties) {
    return Chain(OwnedStep(std::move(owner), std::move(step)), std::move(properties)...);
  }
  template <StepOwner O, class F>
  IPromise<T1> Catch(O owner, F step) {
    return Same(Promise<void>::Catch(std::move(owner), std::move(step)));
  }
  template <StepOwner O, class F>
  IPromise<T1> Finally(O owner, F step) {
    return Same(Promise<void>::Finally(std::move(owner), std::move(step)));
  }

  // Only for a promise of a list of promises, which gets the finished steps.
  IPromise<std::vector<IPromise<>>> Sequence(Factories promises) { return SequenceOfResults(std::move(promises)); }
  // Each step gets the value of the one before.
  IPromise<T1> Sequence(T1 initialValue, std::vector<Step> promises);
  IPromise<T1> Aggregate(std::vector<T1> source, Fold func);  // from the first element on
  IPromise<T1> Aggregate(std::vector<T1> source, T1 initialValue, Fold func);
  // Gives a new promise, of what the selector makes of this one's value.
  IPromise<T1> Aggregate(std::vector<T1> source, T1 initialValue, Fold func, Step resultSelector);

 private:
  friend class Promise<void>;

  IPromise<T1> Same(const IPromise<>&) { return this; }
  static const T1& ValueOf(const Promise<void>& promise) { return static_cast<const Promise&>(promise).Value(); }
  std::string ValueText() const;

  using Promise<void>::AddResolveHandler;
  void AddResolveHandler(Host::Callback<const T1&> resolveCallback);
  void AddValueHandler(Host::Callback<> callback) override;
  void CallValueHandlers() override;
  void ResolveLike(const Promise<void>& other) override { Resolve(ValueOf(other)); }
  void ClearPromiseHandlers() override;

  std::vector<Host::Callback<const T1&>> _resolveHandlers;
  T1 _resolvedValue{};
};

}  // namespace Ombrel::Promises::V1::Core

namespace Ombrel {
using Promises::V1::Core::PromiseState;
using Promises::V1::Core::Exceptions::PromiseCanceledException;
}  // namespace Ombrel

#include "legacy/promises/PromiseTemplates.h"
