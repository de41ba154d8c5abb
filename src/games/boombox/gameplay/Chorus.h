#pragma once
#include "games/boombox/data/ScoreService.h"
#include "games/boombox/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// What the creatures perform in the boombox: they say their sounds, each under its light, sing together, and show what
// they feel.
class Chorus final : public Host::Object {
 public:
  static void Describe(Host::Description<Chorus>& d);

  Host::Routine SoundOut(int slot, Host::Duration time = std::chrono::seconds(1));
  Host::Routine SoundOutBoxes(Host::Duration each = std::chrono::seconds(1));
  Host::Routine SoundOutUpTo(int lastSlot);

  Host::Routine SingNonsenseWord();
  Host::Routine SingWord();  // arm in arm, and they stay so
  void Celebrate();
  Host::Routine Express(VoxlingExpression expression);  // all that are seated, one after the other

 private:
  IBoomboxController& Machine() const { return _world->BoomBox(); }
  BoomboxSlots& Slots() const { return Machine().Slots; }
  void MouthWord();

  Host::Injected<IGameWorldController> _world;
  Host::Injected<IPlayerDataService> _round;
  Host::Injected<IScoreService> _score;
  Host::Injected<Storyteller> _stage;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
