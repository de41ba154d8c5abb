/*
 * Animates the dog game's creatures and gives them their hopping sound. The view turns a request
 * into an animator trigger with a fixed playing time, after setting the parameters that the
 * animation depends on. The controller looks up what a whole word needs and reacts to the moments
 * of a walk.
 */
#include "games/dog/voxlings/Voxling.h"

#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Voxlings {

constexpr int BounceSoundCount = 4;

void VoxlingView::Describe(Description<VoxlingView>& d) {
  d.Bases<VoxlingViewBase>().Mark(Injects<&VoxlingView::_gameDataService>());
}

int VoxlingView::GetPhonemeBlendValue(const std::string& phoneme) const {
  return _gameDataService->GetPhonemeBlendValue(phoneme);
}

IPromise<> VoxlingView::PlayExpression(VoxlingExpression expression, const std::string&) {
  using enum VoxlingExpression;
  if (expression == PhonemeJump) return Play(Data().TappedTrigger, 1s);
  // The range test leans on the order of the enum, so moving or adding enumerators changes what
  // reaches the base class. ElongatedJump resolves at once as well, since that jump needs the word
  // and is played by PlayElongatedSequence.
  if (expression == ElongatedJump || expression < Attraction || expression > PhonemeJump) return Promise<>::Resolved();
  return VoxlingViewBase::PlayExpression(expression);
}

IPromise<> VoxlingView::PlayPhonemeAnimation(const std::string& phoneme) {
  ShapeMouth(phoneme);
  return Wait(PhonemeTime);
}

IPromise<> VoxlingView::PlayElongatedSequence(const std::string& currentWord) {
  Animator->SetFloat(Data().VersionParam, _gameDataService->GetElongatedSequenceBlendValue(currentWord));
  return Play(Data().ElongatedJumpTrigger, 2s);
}

IPromise<> VoxlingView::MoveToDogsBack() { return Play(Data().ExitTrigger, 1s); }

IPromise<> VoxlingView::LeaveDogsBack(bool isSuccess, int version) {
  // Both parameters are set before the trigger, so that the animator already has them when the
  // transition starts.
  Animator->SetFloat(Data().VersionParam, version);
  Animator->SetBool(Data().IsCardEarnedFlag, isSuccess);
  return Play(Data().LeaveTrigger, 3.3s);
}

void VoxlingView::SetAsIntroVoxling() {
  // The base goes first and so still finds the collider that is destroyed next.
  VoxlingViewBase::SetAsIntroVoxling();
  if (Collider) Collider->Destroy();
}

void VoxlingController::Describe(Description<VoxlingController>& d) {
  d.Bases<VoxlingControllerBase>().Mark(Injects<&VoxlingController::_sounds, &VoxlingController::_gameDataService>());
}

IPromise<> VoxlingController::PlayUnison(const std::string& word) {
  return PlayUnisonMouthing(_gameDataService->GetFinalWordPhonemeBlendValue(word));
}

void VoxlingController::OnWalk(WalkMoment moment) {
  if (moment != WalkMoment::Hop) return;
  // The added 1 makes the sounds count from 1: a draw of 0 asks for sound 1, a draw of 2 for sound
  // 3.
  _sounds->PlaySound(Format(SFXKeys.VoxlingBounceFormat, MathUtilities::GetRandom(0, BounceSoundCount) + 1));
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Voxlings
