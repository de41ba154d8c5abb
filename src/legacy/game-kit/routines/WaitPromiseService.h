#pragma once
#include <map>
#include <string>
#include <vector>

#include "legacy/framework/ioc/Contracts.h"
#include "legacy/framework/logging/ILogService.h"
#include "legacy/game-kit/routines/GameRoutineService.h"
#include "legacy/promises/Promise.h"

namespace Ombrel {
namespace Keldra::Reading::Activities {
class IReadingActivityService;
}

namespace Keldra::Reading::Timing {

// A stretch of the game's time as a promise. It pauses and ends with the game's routines.
class WaitPromise final : public Host::Object {
 public:
  static void Describe(Host::Description<WaitPromise>& d);
  WaitPromise(Host::Duration time, std::string tag) : _time(time), _tag(std::move(tag)) {}

  IPromise<> Run();  // never resolves inside the call
  void Cancel(Host::Error exception);

 private:
  Host::Routine Wait(IPromise<> promise);

  Host::Duration _time;
  std::string _tag;
  Host::Injected<LogServices::Interfaces::V1::Interfaces::ILogService> _logService;
  Host::Injected<IGameRoutineService> _routineService;
  IPromise<> _promise;
  Host::RoutineHandle _routine;
};

using IWaitPromise = WaitPromise;

// A game's timed waits. Those that share a tag can be cancelled together, which fails their promises.
//
//   return _waits->Run(1.5s, "hint")->Then(this, &Round::ShowHint);
class WaitPromiseService final : public Host::Object {
 public:
  static void Describe(Host::Description<WaitPromiseService>& d);

  Host::Shared<IWaitPromise> Create(Host::Duration time, std::string tag = "");  // `Cancel` does not reach it
  IPromise<> Run(Host::Duration time, std::string tag = "");
  void Cancel(const std::string& tag);

 private:
  void Forget(const std::string& tag, const Host::Shared<IWaitPromise>& wait);

  Host::Injected<IContainer> _container;
  Host::Injected<LogServices::Interfaces::V1::Interfaces::ILogService> _logService;
  Host::Injected<Activities::IReadingActivityService> _activityService;
  std::map<std::string, std::vector<Host::Shared<IWaitPromise>>> _runningWaits;
};

using IWaitPromiseService = WaitPromiseService;

}  // namespace Keldra::Reading::Timing

using Keldra::Reading::Timing::IWaitPromise;
using Keldra::Reading::Timing::IWaitPromiseService;

}  // namespace Ombrel
