#pragma once
#include "games/boombox/data/GameDataService.h"
#include "games/boombox/voxlings/VoxlingViewData.h"
#include "games/common/voxlings/VoxlingViewBase.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Voxlings {

// The rig of a creature, with its ways into the boombox and out of it.
class VoxlingView final : public Games::Common::VoxlingViewBase {
 public:
  static void Describe(Host::Description<VoxlingView>& d);

  void RoundEntry();  // in one of its ways, by chance
  void Transition(int variation);
  void PlayWAHopOff(bool fromBox, bool correctAnswer);
  void SetAsCubbyVoxling(bool isCubbyVoxling) { Animator->SetBool(Names().InHatchFlag, isCubbyVoxling); }
  void OutOfHatch() { Animator->SetTrigger(Names().OutOfHatchTrigger); }
  void SetSoundRoundTrigger(SoundRoundTriggers trigger);

 private:
  const VoxlingViewData& Names() const { return Data<VoxlingViewData>(); }
  int GetPhonemeBlendValue(const std::string& phoneme) const override;

  Host::Injected<IGameDataService> _gameDataService;
};

using IVoxlingView = VoxlingView;

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Voxlings
