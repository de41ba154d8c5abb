/*
 * Shows the attract lights as a steady shine or as two bursts of blinking. Flash, Ring and the
 * delayed flipper light all end in TurnAttractOn, which picks the routine and its tag and may
 * start a second routine to put the light out. Routines for one light do not know of each other,
 * so the last to act decides its state.
 */
#include "games/slime-machine/machine/AttractLights.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

Place AttractLights::Light(LightAttracts name) const {
  using enum LightAttracts;
  // clang-format off
  switch (name) {
    case ShelfLeft: return LeftShelfAttract;
    case ShelfRight: return RightShelfAttract;
    case FlipperLeft: return LeftFlipperAttract;
    case FlipperRight: return RightFlipperAttract;
    default: return SlimeSeatAttract;
  }
  // clang-format on
}

void AttractLights::TurnAttractOn(LightAttracts lightToTurnOn, const Attraction& how) {
  auto light = Light(lightToTurnOn);
  bool rings = how.Type == LightAttractTypes::Telephone;
  if (rings)
    _routines->Run(StartAttractShow(light, how.Delay, how.LeaveOn), Tags::LightAttract);
  else
    _routines->Run(StartAttractFlash(light, how.Delay, how.LeaveOn), Tags::LightAttractFlash);

  if (!how.TurnOffAfter) return;
  // With a delay of 2 s and TurnOffAfter of 3 s, a plain light goes out at 5 s and a telephone at
  // 3 s.
  Duration countedFrom = rings ? 0s : how.Delay.value_or(0s);
  _routines->Run(TurnLightOffAfterDelay(light, countedFrom + *how.TurnOffAfter), Tags::LightAttract);
}

void AttractLights::TurnAllAttractsOff() {
  // Shows are killed before the lights go out, or the next step of a blink would turn one on
  // again.
  _routines->KillAll(Tags::LightAttract);
  _routines->KillAll(Tags::DelayedFlipperAttract);
  for (auto& light : {LeftFlipperAttract, RightFlipperAttract, LeftShelfAttract, RightShelfAttract, SlimeSeatAttract})
    light->SetActive(false);
}

void AttractLights::Flash(LightAttracts light, OptionalDelay delay, OptionalDelay turnOffAfter) {
  bool hasEnd = turnOffAfter.has_value();  // else it would go out after a second
  TurnAttractOn(light, {.Delay = delay, .TurnOffAfter = turnOffAfter, .LeaveOn = hasEnd});
}

void AttractLights::Ring(LightAttracts light, OptionalDelay delay, OptionalDelay turnOffAfter) {
  TurnAttractOn(light, {.Type = LightAttractTypes::Telephone, .Delay = delay, .TurnOffAfter = turnOffAfter});
}

void AttractLights::DelayedFlipperAttract(LightAttracts light, Duration timeToWait) {
  _routines->Run(RingAfter(light, timeToWait), Tags::DelayedFlipperAttract);
}

Routine AttractLights::RingAfter(LightAttracts light, Duration delay) {
  co_yield delay;
  // From here the show runs under LightAttract, so killing DelayedFlipperAttract no longer stops
  // it.
  Ring(light);
}

Routine AttractLights::StartAttractFlash(Place light, OptionalDelay waitDelay, bool leaveOn) {
  if (waitDelay) co_yield *waitDelay;
  light->SetActive(true);
  if (leaveOn) co_return;
  co_yield 1s;
  light->SetActive(false);
}

Routine AttractLights::StartAttractShow(Place light, OptionalDelay waitDelay, bool leaveOn) {
  if (waitDelay) co_yield *waitDelay;
  for (bool isFirstRing : {true, false}) {
    // Lit at steps 0, 2 and 4 and dark at 1, 3 and 5: three blinks in 0.75 s. Two bursts and the
    // pause between them take 2.25 s.
    for (int step = 0; step < 6; ++step) {
      light->SetActive(step % 2 == 0);
      co_yield 0.125s;
    }
    if (isFirstRing) co_yield 0.75s;
  }
  // The last step left the light dark, so staying on means lighting it again.
  if (leaveOn) light->SetActive(true);
}

Routine AttractLights::TurnLightOffAfterDelay(Place light, Duration delay) {
  co_yield delay;
  light->SetActive(false);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
