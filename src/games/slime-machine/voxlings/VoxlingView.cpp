/*
 * Drives a creature's rig by names from its view data. OnReady looks up the parts once and stores
 * them, and the later calls for face, slime and mouth work on those stored parts, so it must come
 * first.
 */
#include "games/slime-machine/voxlings/VoxlingView.h"

#include "games/slime-machine/machine/MaterialChangers.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings {

void VoxlingView::Describe(Description<VoxlingView>& d) {
  d.Bases<VoxlingViewBase>().Mark(Injects<&VoxlingView::_gameDataService, &VoxlingView::_gameRoutineService>());
}

void VoxlingView::OnReady() {
  VoxlingViewBase::OnReady();
  Moves = {Animator, Names().Names()};
  FaceTransform = TransformUtilities::GetChild(Transform, Names().FacePath);
  _initialFacePosition = FaceTransform->LocalPosition();
  _slimeBits = FindInSlimeRig({""});
  _shakeParticles = TransformUtilities::GetChild(Transform, Names().Voxlingslimebitsparticlepath);
}

// Tries all paths under one rig before going to the next: rigs A and B with paths p and q are
// searched as Ap, Aq, Bp, Bq. Misses are expected, hence no warning, and callers must check for
// null.
Place VoxlingView::FindInSlimeRig(const Words& paths) const {
  for (auto& rig : Names().Slimerigpath)
    for (auto& path : paths)
      if (auto found = TransformUtilities::GetChild(Transform, rig + path, /*warnIfNotFound=*/false)) return found;
  return nullptr;
}

void VoxlingView::ResetFace() {
  if (FaceTransform) FaceTransform->SetLocalPosition(_initialFacePosition);
}

int VoxlingView::GetPhonemeBlendValue(const std::string& phoneme) const {
  return _gameDataService->GetPhonemeBlendValue(phoneme);
}

void VoxlingView::PlayOnset(const std::string& soundID) {
  // Only the first char is shaped now, so "cat" gives "c"; an empty ID gives an empty string, not
  // an error.
  ShapeMouth(soundID.substr(0, 1));
  _onsetRoutine = _gameRoutineService->Run(FinishOnset(soundID), Tags::Onset);
}

// Takes the ID by value because the coroutine outlives the call that started it, and a reference
// could dangle across the wait.
Routine VoxlingView::FinishOnset(std::string soundID) {
  co_yield _gameDataService->GetOnsetDelay(soundID);
  Animator->SetFloat(Names().PhonemeParam, 0);
  Animator->SetTrigger(Names().PhonemeTrigger);
  Animator->SetTrigger(Names().TappedTrigger);
}

void VoxlingView::EnableSlimeBits(bool toEnable) {
  if (_slimeBits) _slimeBits->SetActive(toEnable);
}

void VoxlingView::SetupSlimeTexture(Shared<Texture> slimeBitsTexture, Shared<Texture> slimeTexture) {
  if (auto splash = FindInSlimeRig({"/Splash_01", "/Locator_Splash01_04/Splash_01"}))
    SetSharedTexture(splash, slimeTexture);
  SetSharedTexture(_shakeParticles, slimeBitsTexture);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings
