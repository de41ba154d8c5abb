#pragma once
#include "games/boombox/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// What a right word brings: at once, music and its card for the sound sheet; after help, only a way out.
class Rewards final : public Host::Object {
 public:
  static void Describe(Host::Description<Rewards>& d);

  void PlayMusic();  // with the card's own sound
  Host::Routine EarnCard();
  Host::Routine EarnBonusCard();
  Host::Routine LeaveWithoutCard();

 private:
  BoomboxSlots& Slots() const { return _world->BoomBox().Slots; }
  IBoomboxView& MachineView() const { return *_world->BoomBox().View(); }
  IWordCardController& Card() const { return _world->WordCard(); }
  const NarratorVoKeys& Lines() const { return _stage->Lines(); }
  const SfxKeys& Sfx() const { return _stage->Sfx(); }

  Host::Injected<IGameWorldController> _world;
  Host::Injected<IPlayerDataService> _round;
  Host::Injected<Storyteller> _stage;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
