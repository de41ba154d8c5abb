/*
 * Passes routines on to the host's scheduler under tags that begin with the game's prefix, and
 * remembers each tag it is given. The calls that reach all routines go through the default tag and
 * then the remembered ones. Untagged routines, nested ones among them, share the default tag.
 */
#include "legacy/game-kit/routines/GameRoutineService.h"

#include "legacy/sdk/model/Game.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Timing {

static Routine Poll(std::function<bool()> predicate) {
  while (!predicate()) co_yield 0s;
}

// Belongs before the first Run: an untagged routine begun earlier carries the plain "default",
// which the calls for all no longer look up once the tag is, say, "game-77-default".
void GameRoutineService::Initialize(const Sdk::IGame& game) {
  _tagPrefix = Format("game-{0}-", game.GameInfo.GameActivityId);
  _isInitialized = true;
}

RoutineHandle GameRoutineService::Run(Routine routine, Phase segment) {
  return Begin(std::move(routine), DefaultTag(), segment);
}

RoutineHandle GameRoutineService::Run(Routine routine, const std::string& tag) {
  return Run(std::move(routine), Phase::Update, tag);
}

RoutineHandle GameRoutineService::Run(Routine routine, Phase segment, const std::string& tag) {
  // The tag stays remembered after its routine ends, until KillAll() clears the set.
  _trackedTags.insert(_tagPrefix + tag);
  return Begin(std::move(routine), _tagPrefix + tag, segment);
}

RoutineHandle GameRoutineService::Begin(Routine routine, const std::string& fullTag, Phase segment) {
  auto running = The<Routines>().Run(std::move(routine), fullTag, segment);
  if (_isPaused) The<Routines>().Pause(running);
  return running;
}

int GameRoutineService::PauseAll() {
  _isPaused = true;
  return ForAllTags(&Routines::Pause);
}

// Unlike the pause of all, this leaves _isPaused alone, so a routine begun later under the tag
// runs on.
int GameRoutineService::PauseAll(const std::string& tag) { return The<Routines>().Pause(_tagPrefix + tag); }

int GameRoutineService::ResumeAll() {
  _isPaused = false;
  return ForAllTags(&Routines::Resume);
}

// Does not end a pause of all: new routines still begin paused, even under this tag.
int GameRoutineService::ResumeAll(const std::string& tag) { return The<Routines>().Resume(_tagPrefix + tag); }

int GameRoutineService::KillRoutine(const RoutineHandle& handle) { return The<Routines>().Kill(handle); }

void GameRoutineService::KillAll() {
  ForAllTags(&Routines::Kill);
  _trackedTags.clear();
}

int GameRoutineService::KillAll(const std::string& tag) {
  return tag.empty() ? 0 : The<Routines>().Kill(_tagPrefix + tag);
}

RoutineWait GameRoutineService::WaitWhile(std::function<bool()> predicate) {
  return WaitUntilDone(Poll(std::move(predicate)));
}

int GameRoutineService::ForAllTags(int (Routines::*change)(const std::string&)) {
  auto& routines = The<Routines>();
  int count = (routines.*change)(DefaultTag());
  for (auto& tag : _trackedTags) count += (routines.*change)(tag);
  return count;
}

}  // namespace Ombrel::Keldra::Reading::Timing
