/*
 * Plays the boombox's own animations of a creature by setting triggers and numbers on its animator
 * under the names its view data holds.
 */
#include "games/boombox/voxlings/VoxlingView.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Voxlings {

void VoxlingView::Describe(Description<VoxlingView>& d) {
  d.Bases<VoxlingViewBase>().Mark(Injects<&VoxlingView::_gameDataService>());
}

int VoxlingView::GetPhonemeBlendValue(const std::string& phoneme) const {
  return _gameDataService->GetPhonemeBlendValue(phoneme);
}

void VoxlingView::RoundEntry() {
  // Ways count from 1: with three of them the draw gives 0 to 2 and the trigger gets 1 to 3.
  int way = MathUtilities::GetRandom(0, Names().RoundEntryTotalAnims) + 1;
  Animator->SetTrigger(Format(Names().RoundEntryTriggerFormat, way));
}

void VoxlingView::Transition(int variation) {
  // The number goes in before the trigger, so that the transition finds it already set.
  Animator->SetInt("RoundOutInt", variation);
  Animator->SetTrigger(Names().TransitionTrigger);
}

void VoxlingView::PlayWAHopOff(bool fromBox, bool correctAnswer) {
  // The answer matters only on the shelf; a hop off a box has one trigger for both.
  auto& offShelf = correctAnswer ? Names().HopOffShelfCorrectTrigger : Names().HopOffShelfSadTrigger;
  Animator->SetTrigger(fromBox ? Names().HopOffBoxTrigger : offShelf);
}

void VoxlingView::SetSoundRoundTrigger(SoundRoundTriggers trigger) {
  Animator->SetTrigger(Names().GetSoundRoundTriggerString(trigger));
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Voxlings
