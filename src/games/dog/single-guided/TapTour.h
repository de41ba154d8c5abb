#pragma once
#include <set>

#include "games/dog/gameplay/Turn.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided {

// In a tutorial the hand points at each creature that the child has not heard yet. The others only say their sound when
// they are tapped, but for the one that is looked for: wherever the hand is, that ends the tour.
class TapTour final : public Host::Object {
 public:
  static void Describe(Host::Description<TapTour>& d);

  IPromise<> Play(const Creature& wanted);
  bool IsOn() const { return bool(_tap); }
  bool TakesTap(const Creature& voxling);  // which then ends this stop
  void GoOn();

 private:
  IPromise<> Visit(const Creature& voxling);

  Host::Injected<IGameWorldController> _world;
  Host::Injected<Turn> _turn;
  Creature _wanted, _stop;
  std::set<const IVoxlingController*> _heard;
  IPromise<> _tap;  // while the hand waits for it
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided
