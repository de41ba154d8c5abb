#pragma once
#include <functional>
#include <set>
#include <string>

#include "host/tasks/Routines.h"
#include "legacy/sdk/Sdk.h"

namespace Ombrel {
namespace Keldra::Reading::Timing {

// Runs a game's routines under tags that name the game, so that it can pause and kill all its own and no others.
// Those that answer a number tell how many routines they reached.
class GameRoutineService final : public Host::Object {
 public:
  void Initialize(const Sdk::IGame& game);
  void Dispose() override { KillAll(); }

  Host::RoutineHandle Run(Host::Routine routine, Host::Phase segment = Host::Phase::Update);
  Host::RoutineHandle Run(Host::Routine routine, const std::string& tag);
  Host::RoutineHandle Run(Host::Routine routine, Host::Phase segment, const std::string& tag);

  int PauseAll();  // a routine that begins before `ResumeAll` takes only its first step
  int PauseAll(const std::string& tag);
  int ResumeAll();
  int ResumeAll(const std::string& tag);
  int KillRoutine(const Host::RoutineHandle& handle);
  void KillAll();
  int KillAll(const std::string& tag);  // the empty tag reaches none

  // What a routine yields. It may also yield a time, a handle or a condition itself.
  Host::RoutineWait WaitForSeconds(float seconds) const { return Host::Duration(seconds); }
  Host::RoutineWait WaitUntilDone(Host::RoutineHandle other) const { return other; }
  Host::RoutineWait WaitUntilDone(std::function<bool()> isOperationDone) const { return isOperationDone; }
  Host::RoutineWait WaitUntilDone(Host::Routine nested) { return Run(std::move(nested)); }
  Host::RoutineWait WaitWhile(std::function<bool()> predicate);  // until it is true, asking at once and in each frame

 private:
  std::string DefaultTag() const { return _isInitialized ? _tagPrefix + "default" : "default"; }
  Host::RoutineHandle Begin(Host::Routine routine, const std::string& fullTag, Host::Phase segment);
  int ForAllTags(int (Host::Routines::*change)(const std::string&));

  bool _isInitialized = false, _isPaused = false;
  std::string _tagPrefix = "default";
  std::set<std::string> _trackedTags;
};

using IGameRoutineService = GameRoutineService;

}  // namespace Keldra::Reading::Timing

using Keldra::Reading::Timing::IGameRoutineService;

}  // namespace Ombrel
