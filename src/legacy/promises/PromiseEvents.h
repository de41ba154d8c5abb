/*
 * Declares what the promise events carry and the handler types for them; the stage a promise has
 * reached travels beside the promise itself, so one handler can tell the moments apart.
 */
#pragma once
#include "host/core/Error.h"
#include "host/core/Event.h"
#include "legacy/promises/IPromise.h"

namespace Ombrel::Promises::V1::Core::Events {

// The order gives the numbers 0 to 4, which the tests print as integers, so new entries belong at
// the end.
enum class PromiseTransistionState {
  Initialized,
  ResolvedBeforeCallbacks,
  ResolvedAfterCallbacks,
  FailedBeforeCallbacks,
  FailedAfterCallbacks,
};

struct PromiseCancelRequestedEventArgs {};

struct PromiseStateChangedEventArgs {
  IPromise<> Promise;
  Events::PromiseTransistionState PromiseTransistionState;
};

struct UncaughtExceptionEventArgs {
  Host::Error Exception;
};

// The sender is the promise concerned.
template <class Args>
using PromiseEvent = Host::Event<IPromise<>, Args>;

using PromiseCancelRequestedHandler = PromiseEvent<PromiseCancelRequestedEventArgs>::Handler;
using PromiseStateChangedHandler = PromiseEvent<PromiseStateChangedEventArgs>::Handler;
using UncaughtExceptionHandler = PromiseEvent<UncaughtExceptionEventArgs>::Handler;

}  // namespace Ombrel::Promises::V1::Core::Events
