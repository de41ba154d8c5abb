#pragma once
#include "games/common/voxlings/VoxlingViewBase.h"
#include "games/common/world/NamedAnimator.h"
#include "games/slime-machine/data/GameDataService.h"
#include "games/slime-machine/voxlings/VoxlingViewData.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings {

// The rig of a creature, with its face, its coat of slime and the mouth for the first sound of its word.
class VoxlingView final : public Games::Common::VoxlingViewBase {
 public:
  static void Describe(Host::Description<VoxlingView>& d);

  Games::Common::NamedAnimator<VoxlingAnimationNames> Moves;
  Place FaceTransform;

  void OnReady() override;

  const std::string& WordFormat() const { return Names().WordFormat; }
  const std::string& WordOnsetFormat() const { return Names().WordOnsetFormat; }
  bool IsLinked() const { return Animator->Bool(Names().IsLinkedToggle); }

  void ResetFace();
  void UpdateFace(float elapsedTime) { _lookAtTargetController->Update(elapsedTime); }
  void PlayOnset(const std::string& soundID);  // mouths its first letter, and after the word's delay the rest
  void KillOnset() { _gameRoutineService->KillRoutine(_onsetRoutine); }  // the latest

  void EnableSlimeBits(bool toEnable);
  void EnableShakeParticles(bool toEnable) { _shakeParticles->SetActive(toEnable); }
  // Of all creatures, as they share these materials.
  void SetupSlimeTexture(Host::Shared<Host::Texture> slimeBitsTexture, Host::Shared<Host::Texture> slimeTexture);

 private:
  const VoxlingViewData& Names() const { return Data<VoxlingViewData>(); }
  int GetPhonemeBlendValue(const std::string& phoneme) const override;
  Place FindInSlimeRig(const Words& paths) const;
  Host::Routine FinishOnset(std::string soundID);

  Host::Injected<IGameDataService> _gameDataService;
  Host::Injected<IGameRoutineService> _gameRoutineService;
  Host::RoutineHandle _onsetRoutine;
  Host::Vector3 _initialFacePosition{0};
  Place _slimeBits, _shakeParticles;
};

using IVoxlingView = VoxlingView;

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings
