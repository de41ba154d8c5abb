#pragma once
#include <string>

#include "legacy/game-kit/routines/WaitPromiseService.h"
#include "legacy/sdk/audio/GameAudioService.h"

namespace Ombrel::Games::Common {

// A game's sounds as steps of its promise chains and of its routines. A game has it injected, or derives its audio
// manager from it. Whoever waits for a sound that somebody stops waits for good: a line that is cut off leads nowhere.
//
//   return _sounds->PlayWithDelays("narr_ready", 0s, 0.25s)->Chain(this, &Round::Begin);
//   co_yield _sounds->Say("narr_well_done", 0s, 0.25s);
class GameSounds : public Host::Object {
 public:
  static void Describe(Host::Description<GameSounds>& d);

  // Never throws: a sound that can't be played is logged, and its promise has failed.
  IPromise<> PlaySound(const std::string& key);
  void Stop(const std::string& key) { _gameAudioService->Stop(key, /*warnIfNotPlaying=*/true); }

  // Times of 0 or less are left out. A cancel request ends whichever part runs, and fails the promise.
  IPromise<> PlayWithDelays(const std::string& key, Host::Duration before, Host::Duration after);
  IPromise<> Wait(Host::Duration time);

  // In these a sound that fails counts as ended, so that the story goes on.
  Host::Routine Say(std::string key, Host::Duration before = {}, Host::Duration after = {});
  static Host::RoutineWait UntilEnded(IPromise<> sound);

  // For whoever times something by a sound's clip. One that can't be played has no length.
  struct Playing {
    IPromise<> Ended;
    Host::Duration Length{};
    Host::Shared<GameSoundPromise> Sound;

    // Ended, failed or stopped.
    bool IsOver() const { return Ended->State() != PromiseState::Pending || !Sound->IsPlaying(); }
  };
  Playing PlayImmediately(const std::string& key);

 protected:
  Host::Injected<IGameAudioService> _gameAudioService;
  Host::Injected<IWaitPromiseService> _waitPromiseService;
};

}  // namespace Ombrel::Games::Common
