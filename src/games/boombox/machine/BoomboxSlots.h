#pragma once
#include "games/boombox/Names.h"
#include "games/boombox/machine/BoomboxModel.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox {

// How a creature gets into its slot. The slot is its own from the start.
enum class Seating {
  Instant,
  Settle,     // from a finger: down first, then across, then back into the machine
  Slide,      // straight
  Jump,       // out of the machine and in again
  DoNotMove,  // it gets there by itself
};

// Who sits in which slot of the boombox.
class BoomboxSlots {
 public:
  using Place = Host::Ref<Host::SceneObject>;
  using Phonemes = std::vector<std::optional<std::string>>;

  void Find(const Place& boombox, const BoomboxViewData& names);
  const Place& Anchor(int slot) const { return _anchors.at(slot); }  // where a creature travels to
  const Place& Seat(int slot) const { return _seats.at(slot); }      // what it then hangs on

  Creature At(int slot) const { return _voxlings.at(slot); }  // may be none
  Creatures InBoxes() const { return Between(0, BoxCount); }
  Creatures OnShelf() const { return Between(FirstShelfSlot, CubbySlot); }
  Creatures All() const { return Between(0, SlotCount); }
  Phonemes Answer() const;  // one for each box, which may be empty

  int FreeOnShelf() const;  // from the left. Both give `NoSlot` if there is none
  int FreeNear(const Creature& voxling, const Host::Camera& camera) const;  // within reach on screen, never the cubby
  void Take(const Creature& voxling, int slot, Seating seating);
  void Leave(const Creature& voxling);
  void SendHome(const Creatures& voxlings);  // but the spare, which leaves the cubby for good, only to the shelf

 private:
  Creatures Between(int firstSlot, int endSlot) const;
  void Move(const Creature& voxling, int slot, Seating seating);

  Place _boombox;
  std::array<Place, SlotCount> _anchors, _seats;
  std::array<Creature, SlotCount> _voxlings;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox
