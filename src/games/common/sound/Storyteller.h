#pragma once
#include "games/common/sound/GameSounds.h"
#include "legacy/framework/ioc/Attributes.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/game-kit/routines/GameRoutineService.h"

namespace Ombrel::Games::Common {

// Tells a level's story: its lines, its effects and the hand. A game binds its own, with the class of its settings, and
// adds how it speaks. Whatever is part of the level has it injected.
//
//   co_yield _stage->Say(Lines().WellDone);
template <class TSettings>
class StorytellerOf : public GameSounds {
 public:
  static constexpr auto DelayedSoundTag = "DelayedSound";  // for the level to kill

  static void Describe(Host::Description<StorytellerOf>& d) {
    d.template Bases<GameSounds>().Mark(Injects<&StorytellerOf::_routines, &StorytellerOf::_hand>());
  }

  Host::Shared<TSettings> Settings;  // from the level, before anything else

  const auto& Lines() const { return Settings->NarratorVoKeys; }
  const auto& Sfx() const { return Settings->SfxKeys; }

  // As part of the core game, unless another tag is named.
  Host::RoutineHandle Run(Host::Routine script) { return Run(std::move(script), Settings->CoreGameRoutineTag); }
  Host::RoutineHandle Run(Host::Routine script, const std::string& tag) {
    return _routines->Run(std::move(script), tag);
  }

  void PlayDelayedSound(const std::string& key, Host::Duration timeToWait) {
    Run(GameSounds::Say(key, timeToWait), DelayedSoundTag);
  }
  void StopSounds(const std::vector<std::string>& keys) {  // those that are playing
    for (auto& key : keys) _gameAudioService->Stop(key, /*warnIfNotPlaying=*/false);
  }
  IPromise<> WaitForSecondsPromise(Host::Duration time) {  // a cancel request leaves it pending
    auto promise = Host::Make<Promise<>>();
    auto wait = Run(ResolveAfter(time, promise));
    promise->CancelRequested.Add([wait](auto&&...) { Host::The<Host::Routines>().Kill(wait); });
    return promise;
  }

  void HideHelpingHand() { _hand->Hide(); }
  void HoverHelpingHand(Host::Vector3 pos) { _hand->Show(pos, /*continuePulsing=*/true); }

 protected:
  Host::Injected<IGameRoutineService> _routines;
  Host::Injected<IHelpingHandService> _hand;

 private:
  static Host::Routine ResolveAfter(Host::Duration time, IPromise<> promise) {
    co_yield time;
    promise->Resolve();
  }
};

}  // namespace Ombrel::Games::Common
