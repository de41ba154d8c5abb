#pragma once
#include "games/common/voxlings/VoxlingModel.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Voxlings {

enum class SoundRoundTriggers {
  SoundRoundCardOnTrigger,
  SoundRoundLeanBackTrigger,
  SoundRoundIdleTrigger,
  SoundRoundHappyJumpTrigger,
  SoundRoundSmileTrigger,
  SoundRoundLittleDanceTrigger,
  SoundRoundJumpLeftTrigger,
  SoundRoundJumpForwardTrigger
};

// The names of what only this game's creatures do.
struct VoxlingViewData : Games::Common::VoxlingViewDataBase {
  static void Describe(Host::Description<VoxlingViewData>& d);

  std::string GetSoundRoundTriggerString(SoundRoundTriggers trigger) const;  // empty for an unknown one

  std::string RoundEntryTriggerFormat;  // of a number from 1 to `RoundEntryTotalAnims`
  int RoundEntryTotalAnims = 0;
  std::string HopOffShelfCorrectTrigger, HopOffShelfSadTrigger, HopOffBoxTrigger, TransitionTrigger, InHatchFlag,
      OutOfHatchTrigger;
  std::string SoundRoundCardOnTrigger, SoundRoundLeanBackTrigger, SoundRoundIdleTrigger, SoundRoundHappyJumpTrigger,
      SoundRoundSmileTrigger, SoundRoundLittleDanceTrigger, SoundRoundJumpLeftTrigger, SoundRoundJumpForwardTrigger;
  std::string OutOfHatch1Trigger, OutOfHatch2Trigger, OutOfHatch3Trigger;  // part of the format only
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Voxlings
