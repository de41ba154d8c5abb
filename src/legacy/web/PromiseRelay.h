#pragma once
#include "legacy/promises/Promise.h"

// How a client ties the promise that it hands out to the work behind it. The work holds the result through its
// handlers, so the result never holds the work.
namespace Ombrel::PromiseRelay {

void PassCancel(const IPromise<>& result, const IPromise<>& work);
void PassProgress(const IPromise<>& work, const IPromise<>& result);
void PassFailure(const IPromise<>& work, const IPromise<>& result);

// The result settles as the work does, shows its progress and passes a cancel request on.
template <class T>
void Follow(const IPromise<T>& result, const IPromise<T>& work) {
  PassCancel(result, work);
  PassProgress(work, result);
  work->Then([result](const T& value) { result->Resolve(value); });
  PassFailure(work, result);
}

// If `step` throws, the result fails. If the result has settled already, the error came from one of its handlers, and
// is thrown on.
template <class F>
void FailOnThrow(const IPromise<>& result, F step) {
  try {
    step();
  } catch (...) {
    if (result->State() != PromiseState::Pending) throw;
    result->Fail(Host::Error::Current());
  }
}

// Hands the work's value to the owner's `step`, which is to settle the result. If the work fails, so does the result; a
// cancel request on the result goes to the work.
template <class T, class F>
void After(Host::Object* owner, const IPromise<T>& work, const IPromise<>& result, F step) {
  PassCancel(result, work);
  work->Then(owner, [result, step](const T& value) { FailOnThrow(result, [&] { step(value); }); });
  PassFailure(work, result);
}

// A promise of what the owner's `convert` makes of the work's value. What it throws fails that promise.
template <class T, class F>
auto Converted(Host::Object* owner, const IPromise<T>& work, F convert) {
  auto result = Host::Make<Promise<std::invoke_result_t<F&, const T&>>>();
  After(owner, work, result, [result, convert](const T& value) { result->Resolve(convert(value)); });
  return result;
}

}  // namespace Ombrel::PromiseRelay
