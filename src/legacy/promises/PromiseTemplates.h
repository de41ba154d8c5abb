/*
 * Registers callbacks on promises and builds the promises that follow from them. Then looks at
 * what a callback returns: nothing keeps the same promise, a promise goes to StartChain, and a
 * plain value gets a new promise that DependOn ties to the source. Detail::Bind adds the extra
 * arguments, and UnlessOver mutes a callback whose owner is over. The typed promise keeps its
 * value and a handler list of its own; Resolve stores the value before it settles, because the
 * handlers read it from there. Typed sequences and folds are built on RunSteps.
 */
#pragma once
// The bodies of the templates of Promise.h, which includes this file.

#include "legacy/promises/Promise.h"

namespace Ombrel::Promises::V1::Core {
namespace Detail {

inline constexpr const char* MissingThen = "Then() callback can not be null";
inline constexpr const char* MissingChain = "Chain() callback can not be null";

template <class T>
inline constexpr bool IsPromise = false;
template <class T>
inline constexpr bool IsPromise<IPromise<T>> = true;

template <class F>
inline constexpr bool IsHostCallback = false;
template <class... A>
inline constexpr bool IsHostCallback<Host::Callback<A...>> = true;

// Only callbacks that can be tested as a bool are checked; a lambda with captures cannot be empty
// and passes untested.
template <class F>
void Require(const F& callback, const char* complaint) {
  if constexpr (std::is_constructible_v<bool, F>)
    if (!static_cast<bool>(callback)) throw Host::NullReferenceException(complaint);
}

template <class T>
inline constexpr bool IsTask = false;
template <class T>
inline constexpr bool IsTask<Host::Task<T>> = true;

template <class F>
inline constexpr bool IsOwned = false;
template <class O, class F>
inline constexpr bool IsOwned<OwnedStep<O, F>> = true;

// The handler that runs a callback, silent once that is over.
template <class... V, class F, class H>
Host::Callback<V...> UnlessOver(const F& callback, H handler) {
  if constexpr (IsOwned<F>)
    return [callback, handler](V... value) mutable {
      // Once the owner is over the handler is skipped and its result never exists, so a result
      // that somebody would have to wait for is refused at compile time.
      static_assert(Host::MayBeDropped<std::invoke_result_t<H&, V...>>, "Nobody would wait for this promise");
      if (!callback.IsOver()) static_cast<void>(handler(value...));
    };
  else
    return handler;
}

// A callback together with its further arguments. A method of an object that has gone stays silent.
template <class... V, class F, class... P>
auto Bind(const char* complaint, F callback, P... properties) {
  return [=](V... value) mutable {
    // The check comes when the callback runs, not when it is bound, so an empty function given to
    // Chain throws out of the source's Resolve.
    if constexpr (!IsHostCallback<F>) Require(callback, complaint);
    return std::invoke(callback, value..., properties...);
  };
}

}  // namespace Detail

template <class... V, class Source, class F, class... P>
auto Promise<void>::Continue(Source& source, F callback, P... properties) {
  using Result = std::decay_t<std::invoke_result_t<F&, V..., P&...>>;
  constexpr bool takesValue = sizeof...(V) > 0, hasProperties = sizeof...(P) > 0;
  static_assert(!Detail::IsTask<Result>, "A promise does not wait for a task");
  if constexpr (Detail::IsPromise<Result>) {
    return StartChain<V...>(source, std::move(callback), std::move(properties)...);
  } else if constexpr (std::is_void_v<Result>) {
    if constexpr (!takesValue) Detail::Require(callback, Detail::MissingThen);
    if constexpr (hasProperties)
      source.AddResolveHandler(
          Detail::UnlessOver<V...>(callback, Detail::Bind<V...>(Detail::MissingThen, callback, properties...)));
    else
      source.AddResolveHandler(Detail::UnlessOver<V...>(callback, callback));
    return Host::Shared<Source>(&source);
  } else {
    // An empty callback with extra arguments and no value passes here and is found by Bind when
    // the source resolves.
    if constexpr (takesValue || !hasProperties) Detail::Require(callback, Detail::MissingThen);
    auto returnPromise = Host::Make<Promise<Result>>();
    auto map = Detail::Bind<V...>(Detail::MissingThen, callback, std::move(properties)...);
    // If the source has already resolved, the callback can run inside this call, and returnPromise
    // is then settled before DependOn is reached.
    source.AddResolveHandler(
        Detail::UnlessOver<V...>(callback, [=](V... value) mutable { returnPromise->Resolve(map(value...)); }));
    returnPromise->DependOn(source);
    return returnPromise;
  }
}

template <class... V, class Source, class F, class... P>
auto Promise<void>::StartChain(Source& source, F callback, P... properties) {
  using Result = std::decay_t<std::invoke_result_t<F&, V..., P&...>>;
  static_assert(Detail::IsPromise<Result>, "The callback of Chain must return a promise");
  Result promise = Host::Make<typename Result::Target>();
  auto start = Detail::Bind<V...>(Detail::MissingChain, callback, std::move(properties)...);
  // A chain whose promise carries a value follows the inner one among its value handlers, which
  // run before those that take none.
  constexpr bool isTyped = !std::is_same_v<Result, IPromise<>>;
  source.AddResolveHandler(
      Detail::UnlessOver<V...>(callback, [=](V... value) mutable { promise->Follow(start(value...), isTyped); }));
  promise->DependOn(source);
  return promise;
}

template <StepOwner O, class F>
IPromise<> Promise<void>::Catch(O owner, F step) {
  OwnedStep owned(std::move(owner), std::move(step));
  return Catch(Detail::UnlessOver<const Host::Error&>(owned, owned));
}

template <StepOwner O, class F>
IPromise<> Promise<void>::Finally(O owner, F step) {
  OwnedStep owned(std::move(owner), std::move(step));
  return Finally(Detail::UnlessOver<>(owned, owned));
}

template <StepOwner O, class F, class... P>
SequenceStep::SequenceStep(O owner, F step, P... properties)
    : function([owned = OwnedStep(std::move(owner), std::move(step)), properties...]() mutable -> IPromise<> {
        // A new promise that nobody settles stops the sequence here for good; a resolved one would
        // let the steps after it run.
        if (owned.IsOver()) return Host::Make<Promise<>>();
        if constexpr (std::is_void_v<decltype(owned(properties...))>) {
          owned(properties...);
          return Promise<>::Resolved();
        } else {
          return owned(properties...);
        }
      }) {}

template <class F>
auto Promise<void>::ChainInternal(F callback) {
  // Chain alone would find an empty callback only when the source resolves; here it fails at the
  // call.
  Detail::Require(callback, Detail::MissingChain);
  return Chain(std::move(callback));
}

// TException is not deduced from the argument, so callers name it. The first function picks the
// errors that fit; an empty callback adds nothing.
template <class TException>
IPromise<> Promise<void>::Catch(std::type_identity_t<Host::Callback<const TException&>> callback) {
  if (callback)
    AddFailHandler({[](const Host::Error& error) { return error.Is<TException>(); },
                    [callback](const Host::Error& error) { error.As<TException>(callback); }});
  return this;
}

template <class T1>
IPromise<T1> Promise<T1>::Resolved(T1 value) {
  auto promise = Host::Make<Promise>();
  promise->Resolve(std::move(value));
  return promise;
}

template <class T1>
IPromise<T1> Promise<T1>::Failed(Host::Error e) {
  auto promise = Host::Make<Promise>();
  promise->Fail(std::move(e));
  return promise;
}

template <class T1>
void Promise<T1>::Resolve(T1 value) {
  // The value belongs in this message, so the resolved case is dealt with before the general
  // refusal, which is left with a failed promise.
  if (State() == PromiseState::Resolved)
    throw Host::InvalidOperationException(
        Host::Format("Can't resolve a promise; promise has already resolved with value {0}", ValueText()));
  RefuseUnlessPending("resolve");
  _resolvedValue = std::move(value);
  SettleResolved();
}

template <class T1>
template <class F, class... P>
auto Promise<T1>::Then(F callback, P... properties) {
  // The value is offered first. On a promise of int, a callback of one int with one int as extra
  // argument cannot take both and so gets only the extra one.
  if constexpr (std::is_invocable_v<F&, const T1&, P&...>)
    return Continue<const T1&>(*this, std::move(callback), std::move(properties)...);
  else
    return Continue<>(*this, std::move(callback), std::move(properties)...);
}

template <class T1>
template <class F, class... P>
auto Promise<T1>::Chain(F callback, P... properties) {
  if constexpr (std::is_invocable_v<F&, const T1&, P&...>)
    return StartChain<const T1&>(*this, std::move(callback), std::move(properties)...);
  else
    return StartChain<>(*this, std::move(callback), std::move(properties)...);
}

template <class T1>
template <class F>
auto Promise<T1>::ChainInternal(F callback) {
  Detail::Require(callback, Detail::MissingChain);
  return Chain(std::move(callback));
}

template <class T1>
void Promise<T1>::Done(Host::Callback<const T1&> callback) {
  AddResolveHandler(std::move(callback));
  Done();
}

template <class T1>
IPromise<T1> Promise<T1>::Sequence(T1 initialValue, std::vector<Step> promises) {
  // Without a step before it, the initial value stands in, so an empty sequence resolves with it.
  // From 1, steps that add one, give 10 and add one yield 2, 10 and 11.
  auto valueAfter = [initialValue](const IPromise<>& step) { return step ? ValueOf(*step) : initialValue; };
  auto start = [promises, valueAfter](std::size_t index, const IPromise<>& before) {
    Detail::Require(promises[index], "A step of a sequence is missing");
    return promises[index](valueAfter(before));
  };
  auto finish = [self = Host::Shared(this), valueAfter](const IPromise<>& last) { self->Resolve(valueAfter(last)); };
  RunSteps(std::make_shared<Steps>(Steps{promises.size(), start, finish, true}));
  return this;
}

template <class T1>
IPromise<T1> Promise<T1>::Aggregate(std::vector<T1> source, Fold func) {
  if (source.empty()) throw Host::InvalidOperationException("There is no element to start from");
  return Aggregate({source.begin() + 1, source.end()}, source.front(), std::move(func));
}

template <class T1>
IPromise<T1> Promise<T1>::Aggregate(std::vector<T1> source, T1 initialValue, Fold func) {
  std::vector<Step> steps;
  // The element is the first argument and the running value the second: subtracting over 1, 2, 4
  // gives 2 - 1 = 1, then 4 - 1 = 3.
  for (const T1& element : source)
    steps.push_back([func, element](const T1& accumulated) { return func(element, accumulated); });
  return Sequence(std::move(initialValue), std::move(steps));
}

template <class T1>
IPromise<T1> Promise<T1>::Aggregate(std::vector<T1> source, T1 initialValue, Fold func, Step resultSelector) {
  // This promise settles with the folded value and the returned one with the selected value;
  // callers must not take one for the other.
  return Aggregate(std::move(source), std::move(initialValue), std::move(func))->Chain(std::move(resultSelector));
}

template <class T1>
std::string Promise<T1>::ValueText() const {
  // A pointer-like value that is null gives an empty text, so the message of Resolve then ends
  // after "with value".
  if constexpr (std::is_arithmetic_v<T1> || std::is_same_v<T1, std::string>)
    return Host::Format("{0}", _resolvedValue);
  else if constexpr (std::is_class_v<T1> && std::is_constructible_v<bool, T1>)
    return _resolvedValue ? Host::FullTypeName(typeid(T1)) : "";
  else
    return Host::FullTypeName(typeid(T1));
}

template <class T1>
void Promise<T1>::AddResolveHandler(Host::Callback<const T1&> resolveCallback) {
  // On a failed promise the handler is dropped, as it could never run.
  if (State() == PromiseState::Pending)
    _resolveHandlers.push_back(std::move(resolveCallback));
  else if (State() == PromiseState::Resolved)
    resolveCallback(_resolvedValue);
}

template <class T1>
void Promise<T1>::AddValueHandler(Host::Callback<> callback) {
  AddResolveHandler([callback](const T1&) { callback(); });
}

template <class T1>
void Promise<T1>::CallValueHandlers() {
  for (auto& handler : _resolveHandlers) handler(_resolvedValue);
}

template <class T1>
void Promise<T1>::ClearPromiseHandlers() {
  // The base is named explicitly; a plain call would come back to this method.
  Promise<void>::ClearPromiseHandlers();
  _resolveHandlers.clear();
}

}  // namespace Ombrel::Promises::V1::Core
