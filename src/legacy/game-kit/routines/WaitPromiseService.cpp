/*
 * Turns a span of the game's time into a promise, by a routine that yields the time and then
 * resolves. The service makes such waits and keeps the tagged ones in lists, so that Cancel can
 * fail all of a tag together. A wait leaves its list when it resolves, and a cancelled tag loses
 * its whole list at once.
 */
#include "legacy/game-kit/routines/WaitPromiseService.h"

#include "legacy/framework/ioc/Container.h"
#include "legacy/web/activities/IReadingActivityService.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Timing {

void WaitPromise::Describe(Description<WaitPromise>& d) {
  d.Mark(Injects<&WaitPromise::_logService, &WaitPromise::_routineService>());
}

IPromise<> WaitPromise::Run() {
  if (!_routineService) return Promise<>::Failed(InvalidOperationException("This WaitPromise has no routine service."));
  if (_promise) _logService->Warn("This WaitPromise has already been started. You are probably using it wrong");
  _promise = Make<Promise<>>();
  // A second start replaces the first, whose routine must not run on beside the new one.
  _routineService->KillRoutine(_routine);
  _routine = _routineService->Run(Wait(_promise), _tag);
  return _promise;
}

Routine WaitPromise::Wait(IPromise<> promise) {
  // After this only the parameter is used, which the coroutine keeps in its own frame. An untagged
  // wait may be gone by then, as the service does not hold it.
  co_yield _time;
  if (promise->State() == PromiseState::Pending) promise->Resolve();
}

void WaitPromise::Cancel(Error exception) {
  // The routine is killed before the promise fails, so it cannot wake up later. A promise that is
  // settled already is left alone.
  if (_routine) _routineService->KillRoutine(_routine);
  if (_promise && _promise->State() == PromiseState::Pending) _promise->Fail(std::move(exception));
}

void WaitPromiseService::Describe(Description<WaitPromiseService>& d) {
  d.Mark(Injects<&WaitPromiseService::_container, &WaitPromiseService::_logService,
                 &WaitPromiseService::_activityService>());
}

Shared<IWaitPromise> WaitPromiseService::Create(Duration time, std::string tag) {
  try {
    auto wait = Make<WaitPromise>(time, tag);
    _container->Injector().Inject(wait);
    return wait;
  } catch (const Exception&) {
    // Without its services the wait can still be started, and reports the lack through a failed
    // promise.
    return Make<WaitPromise>(time, tag);
  }
}

IPromise<> WaitPromiseService::Run(Duration time, std::string tag) {
  auto wait = Create(time, tag);
  auto promise = wait->Run();
  // Without a tag Cancel could not reach the wait, and one that has failed already is not running.
  if (tag.empty() || promise->State() != PromiseState::Pending) return promise;
  _runningWaits[tag].push_back(wait);
  // The list owns the wait and the handler only refers to it, so wait and promise do not keep each
  // other alive. Callers get the later promise, so the wait is off the list before their handlers
  // run.
  return promise->Then(this, [this, tag, wait = Ref(*wait)] { Forget(tag, wait); });
}

void WaitPromiseService::Forget(const std::string& tag, const Shared<IWaitPromise>& wait) {
  auto waits = _runningWaits.find(tag);
  if (waits == _runningWaits.end()) {
    auto message = Format(
        "No WaitPromises with tag {0} are currently running. The WaitPromises may have already been cancelled.", tag);
    _logService->Fatal(message);
    _activityService->ReportError(Activities::ErrorSeverity::ERROR, message);
    return;
  }
  std::erase(waits->second, wait);
  // No empty list is left behind, so a tag that is found has waits running.
  if (waits->second.empty()) _runningWaits.erase(waits);
}

void WaitPromiseService::Cancel(const std::string& tag) {
  if (tag.empty()) return;
  _logService->InfoFormat("Cancelling all WaitPromises with tag {0}...", tag);
  auto waits = _runningWaits.extract(tag);  // a handler may begin a new wait under this tag
  if (!waits) return _logService->InfoFormat("No WaitPromises with tag {0} are currently running.", tag);

  Error cancelled = Exception("WaitPromise was cancelled.");
  // The extracted list keeps the waits alive while handlers run.
  for (auto& wait : waits.mapped()) wait->Cancel(cancelled);
}

}  // namespace Ombrel::Keldra::Reading::Timing
