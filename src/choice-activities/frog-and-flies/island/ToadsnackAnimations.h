#pragma once
#include "choice-activities/frog-and-flies/island/IslandAnimationController.h"

namespace Ombrel::Toadsnack {

// The animations of the board's islands, in the order of the rounds. It gives them their sound player.
class ToadsnackAnimations final : public Host::Component {
 public:
  static void Describe(Host::Description<ToadsnackAnimations>& d) {
    d.Field("_islands", &ToadsnackAnimations::_islands).Field("_sfxPlayer", &ToadsnackAnimations::_sfxPlayer);
  }

  IslandAnimationController& Island(int index) const { return *_islands.at(index); }

 private:
  void OnCreated() override {
    for (auto& island : _islands) island->Initialize(_sfxPlayer);
  }

  std::vector<Host::Ref<IslandAnimationController>> _islands;
  Host::Ref<ToadsnackSfxPlayer> _sfxPlayer;
};

}  // namespace Ombrel::Toadsnack
