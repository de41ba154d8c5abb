#include "games/boombox/gameplay/Storyteller.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

void Storyteller::Describe(Description<Storyteller>& d) {
  d.Bases<StorytellerOf>().Mark(Injects<&Storyteller::_playerData>());
}

Routine Storyteller::WaitForSound(std::string soundId) {
  auto sound = PlayImmediately(soundId);
  _soundTimeWaited = sound.Length;
  while (!sound.IsOver()) co_yield 0s;
}

Routine Storyteller::WaitForAdditionalTime(Duration timeToWait) { co_yield timeToWait - _soundTimeWaited; }

Routine Storyteller::Say(std::string soundId, Duration atLeast) {
  co_yield WaitUntilSoundDone(soundId);
  if (atLeast > _soundTimeWaited) co_yield WaitForAdditionalTime(atLeast);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
