#pragma once
#include "games/slime-machine/Names.h"
#include "legacy/game-kit/routines/GameRoutineService.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

enum class LightAttracts { ShelfLeft, ShelfRight, FlipperLeft, FlipperRight, SlimeSeat, Dunk };  // the last two are one
enum class LightAttractTypes { Telephone, TurnOn };  // rings twice; shines for 1 s

// How a light calls the child.
struct Attraction {
  LightAttractTypes Type = LightAttractTypes::TurnOn;
  OptionalDelay Delay;
  OptionalDelay TurnOffAfter;  // a telephone counts this from the call, and not from the end of its delay
  bool LeaveOn = false;
};

// The lights that show where to look, and where to put a creature.
class AttractLights final : public Host::Object {
 public:
  explicit AttractLights(Host::Ref<IGameRoutineService> routines) : _routines(std::move(routines)) {}

  Place LeftShelfAttract, RightShelfAttract, LeftFlipperAttract, RightFlipperAttract, SlimeSeatAttract;

  void TurnAttractOn(LightAttracts lightToTurnOn, const Attraction& how = {.LeaveOn = true});
  void TurnAttractOff(LightAttracts lightToTurnOff) { Light(lightToTurnOff)->SetActive(false); }  // stops no show
  void TurnAllAttractsOff();  // stops all but a `TurnOn` that still waits

  void Flash(LightAttracts light, OptionalDelay delay, OptionalDelay turnOffAfter = {});
  void Ring(LightAttracts light, OptionalDelay delay = {}, OptionalDelay turnOffAfter = {});
  void DelayedFlipperAttract(LightAttracts light, Host::Duration timeToWait);

 private:
  Place Light(LightAttracts name) const;
  Host::Routine StartAttractFlash(Place light, OptionalDelay waitDelay, bool leaveOn);
  Host::Routine StartAttractShow(Place light, OptionalDelay waitDelay, bool leaveOn);
  Host::Routine RingAfter(LightAttracts light, Host::Duration delay);
  Host::Routine TurnLightOffAfterDelay(Place light, Host::Duration delay);

  Host::Ref<IGameRoutineService> _routines;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
