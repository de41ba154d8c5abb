#pragma once
#include "games/slime-machine/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// The creatures that play the round. While one says its word, the others are silent and look at it.
class RoundVoxlings final : public Host::Object {
 public:
  static void Describe(Host::Description<RoundVoxlings>& d);

  Creatures Chain;  // who belong together, and fly to the chime

  const Creatures& All() const { return _all; }
  void BringToDoor(const Creature& voxling, int position, int count, const Slot& home);
  void SendAway();

  Host::Duration PlayWord(const Creature& speaker, const std::string& key, bool onset);  // gives the sound's length
  void LookAt(Place place, OptionalDelay delay = {}, OptionalDelay time = {});
  void Watch(const Creature& voxling);  // all others do
  void ResetLookAt();
  void LinkChain();  // it takes hands

 private:
  Host::Routine LookForAWhile(Place place, OptionalDelay delay, OptionalDelay time);
  Host::Routine ResetLookAtAfter(Host::Duration delay);

  Host::Injected<IGameWorldController> _world;
  Host::Injected<Storyteller> _stage;
  Host::Injected<IGameRoutineService> _routines;
  Creatures _all;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
