#pragma once
#include "games/boombox/data/DeletionGameplaySettings.h"
#include "games/boombox/data/PlayerDataService.h"
#include "games/common/sound/Storyteller.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// A line that is stopped or can't be played counts as said; the latter has no length.
class Storyteller final : public Games::Common::StorytellerOf<DeletionGameplaySettings> {
 public:
  static constexpr auto SoundWaitTag = "MBRWaitForSound";

  static void Describe(Host::Description<Storyteller>& d);

  const std::string& Word() const { return _playerData->CurrentCorrectWord(); }
  std::string CardVoice() const { return Settings->CardVoKeys.CardVoFormat + Word(); }
  std::string EmphasizedCardVoice() const { return Host::Format(Settings->CardVoKeys.CardVoFormatEmphasized, Word()); }

  Host::RoutineHandle WaitUntilSoundDone(const std::string& soundId) {
    return Run(WaitForSound(soundId), SoundWaitTag);
  }
  Host::Routine WaitForAdditionalTime(Host::Duration timeToWait);       // counted from the start of that last sound
  Host::Routine Say(std::string soundId, Host::Duration atLeast = {});  // those two in turn

 private:
  Host::Routine WaitForSound(std::string soundId);

  Host::Injected<IPlayerDataService> _playerData;
  Host::Duration _soundTimeWaited{};
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
