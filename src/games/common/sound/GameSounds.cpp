/*
 * Turns sounds and waits into promises, which chains can follow, and into a routine that yields on
 * them. PlaySound makes a thrown error a failed promise, and the delayed forms build on it, so
 * their callers have one kind of failure to handle.
 */
#include "games/common/sound/GameSounds.h"

#include "legacy/framework/ioc/Attributes.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Games::Common {

// To be called inside a catch block, as it reads the error being handled.
static IPromise<> LoggedFailure() {
  auto error = Error::Current();
  Log::Error("{0}", error.Message());
  return Promise<>::Failed(error);
}

void GameSounds::Describe(Description<GameSounds>& d) {
  d.Mark(Injects<&GameSounds::_gameAudioService, &GameSounds::_waitPromiseService>());
}

IPromise<> GameSounds::PlaySound(const std::string& key) {
  try {
    return _gameAudioService->Play(key);
  } catch (...) {
    return LoggedFailure();
  }
}

GameSounds::Playing GameSounds::PlayImmediately(const std::string& key) {
  try {
    auto sound = _gameAudioService->PlayImmediately(key);
    // A failed sound returns before its source and clip are touched, so its length stays 0.
    if (sound->State() == PromiseState::Failed) return {sound->CompletedPromise};
    return {sound->CompletedPromise, sound->AudioSource()->Clip()->Length(), sound};
  } catch (...) {
    return {LoggedFailure()};
  }
}

IPromise<> GameSounds::PlayWithDelays(const std::string& key, Duration before, Duration after) {
  Promise<>::Factories steps;
  if (before > 0s) steps.push_back({this, &GameSounds::Wait, before});
  steps.push_back({this, &GameSounds::PlaySound, key});
  if (after > 0s) steps.push_back({this, &GameSounds::Wait, after});
  return PromiseUtilities::Sequence(steps);
}

IPromise<> GameSounds::Wait(Duration time) {
  auto wait = _waitPromiseService->Create(time);
  auto promise = wait->Run();
  // The handler tests its reference first, since a request may come when the wait is gone.
  promise->CancelRequested.Add([wait = Ref(*wait)](auto&&...) {
    if (wait) wait->Cancel(Promises::V1::Core::Exceptions::PromiseException("The wait was asked to cancel."));
  });
  return promise;
}

// The key is taken by value because the routine outlives the call: a reference to a temporary
// would dangle after the first yield.
Routine GameSounds::Say(std::string key, Duration before, Duration after) {
  if (before > 0s) co_yield before;
  co_yield UntilEnded(PlaySound(key));
  if (after > 0s) co_yield after;
}

RoutineWait GameSounds::UntilEnded(IPromise<> sound) {
  return std::function<bool()>([sound] { return sound->State() != PromiseState::Pending; });
}

}  // namespace Ombrel::Games::Common
