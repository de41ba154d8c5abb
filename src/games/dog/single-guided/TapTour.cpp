/*
 * Leads the child past the unplaced creatures, one stop at a time. Play queues a visit for each,
 * and a visit that is not skipped hands out a promise that stays open until GoOn resolves it.
 * TakesTap comes before GoOn: it notes the creature as heard and tells whether the tap ends the
 * stop.
 */
#include "games/dog/single-guided/TapTour.h"

#include "games/common/GuardedSequence.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided {

void TapTour::Describe(Description<TapTour>& d) { d.Mark(Injects<&TapTour::_world, &TapTour::_turn>()); }

IPromise<> TapTour::Play(const Creature& wanted) {
  _world->HelpingHand().Hide();
  _wanted = wanted;
  _heard.clear();
  Promise<>::Factories stops;
  for (auto& voxling : _world->Voxlings().GetUnplacedVoxlings()) stops.push_back({this, &TapTour::Visit, voxling});
  stops.push_back({_turn, &Turn::StopTimer});
  return Games::Common::GuardedSequence(stops);
}

IPromise<> TapTour::Visit(const Creature& voxling) {
  // Read when the stop comes up, so once the wanted creature is heard the remaining stops pass at
  // once.
  if (_heard.contains(voxling.Get()) || _heard.contains(_wanted.Get())) return Promise<>::Resolved();
  _world->Voxlings().SetAllDraggablesEnabled(true);
  _stop = voxling;
  _world->HoverHelpingHandOnVoxling(voxling, /*loop=*/true);
  _turn->Await(GameplayPhase::TapVoxlings);
  _tap = Make<Promise<>>();
  return _tap;
}

bool TapTour::TakesTap(const Creature& voxling) {
  _heard.insert(voxling.Get());
  if (voxling != _stop && voxling != _wanted) return false;
  _world->Voxlings().SetAllDraggablesEnabled(false);
  return true;
}

void TapTour::GoOn() {
  // Emptied first, as resolving can begin the next visit, which stores its own promise here.
  if (auto tap = std::exchange(_tap, nullptr)) tap->Resolve();
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided
