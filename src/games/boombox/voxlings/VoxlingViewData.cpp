/*
 * Ties the names of the creatures' animations to the keys of the game's data, and picks the
 * trigger name for a step of the sound round. The names are read from data, so the code refers to
 * a step by its enum value and gets the string only when the animator needs it.
 */
#include "games/boombox/voxlings/VoxlingViewData.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Voxlings {

void VoxlingViewData::Describe(Description<VoxlingViewData>& d) {
  using Self = VoxlingViewData;
  // The fields of the base come along through `Bases`; a field that isn't listed here isn't
  // described by this type.
  d.Bases<VoxlingViewDataBase>()
      .Field("RoundEntryTriggerFormat", &Self::RoundEntryTriggerFormat)
      .Field("RoundEntryTotalAnims", &Self::RoundEntryTotalAnims)
      .Field("HopOffShelfCorrectTrigger", &Self::HopOffShelfCorrectTrigger)
      .Field("HopOffShelfSadTrigger", &Self::HopOffShelfSadTrigger)
      .Field("HopOffBoxTrigger", &Self::HopOffBoxTrigger)
      .Field("TransitionTrigger", &Self::TransitionTrigger)
      .Field("InHatchFlag", &Self::InHatchFlag)
      .Field("OutOfHatchTrigger", &Self::OutOfHatchTrigger)
      .Field("SoundRoundCardOnTrigger", &Self::SoundRoundCardOnTrigger)
      .Field("SoundRoundLeanBackTrigger", &Self::SoundRoundLeanBackTrigger)
      .Field("SoundRoundIdleTrigger", &Self::SoundRoundIdleTrigger)
      .Field("SoundRoundHappyJumpTrigger", &Self::SoundRoundHappyJumpTrigger)
      .Field("SoundRoundSmileTrigger", &Self::SoundRoundSmileTrigger)
      .Field("SoundRoundLittleDanceTrigger", &Self::SoundRoundLittleDanceTrigger)
      .Field("SoundRoundJumpLeftTrigger", &Self::SoundRoundJumpLeftTrigger)
      .Field("SoundRoundJumpForwardTrigger", &Self::SoundRoundJumpForwardTrigger)
      .Field("OutOfHatch1Trigger", &Self::OutOfHatch1Trigger)
      .Field("OutOfHatch2Trigger", &Self::OutOfHatch2Trigger)
      .Field("OutOfHatch3Trigger", &Self::OutOfHatch3Trigger);
}

std::string VoxlingViewData::GetSoundRoundTriggerString(SoundRoundTriggers trigger) const {
  // The enum value serves as the index, so this order has to be that of `SoundRoundTriggers`:
  // value 2 is `SoundRoundIdleTrigger` in both. A new trigger needs its place in both lists.
  const std::array names{SoundRoundCardOnTrigger,    SoundRoundLeanBackTrigger,   SoundRoundIdleTrigger,
                         SoundRoundHappyJumpTrigger, SoundRoundSmileTrigger,      SoundRoundLittleDanceTrigger,
                         SoundRoundJumpLeftTrigger,  SoundRoundJumpForwardTrigger};
  auto index = static_cast<std::size_t>(trigger);
  // With eight names, 8 and above give an empty string; a negative value becomes a huge index in
  // the cast and ends there too.
  return index < names.size() ? names[index] : "";
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Voxlings
