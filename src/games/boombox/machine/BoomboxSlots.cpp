/*
 * Keeps the record of which creature sits in which slot and carries creatures from one slot to
 * another. Find must come first, since travel goals and seats are looked up there. Take enters a
 * creature in the record and starts its journey, and Leave strikes it out and detaches it.
 * SendHome is built from these two, and the queries read the same record.
 */
#include "games/boombox/machine/BoomboxSlots.h"

#include "games/boombox/voxlings/VoxlingController.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox {

constexpr float ReachOfASlot = 0.085f;  // of the screen's width
constexpr Vector3 JumpOut{0, 0, -0.045f}, JumpIn{0, 0, -0.01f};

void BoomboxSlots::Find(const Place& boombox, const BoomboxViewData& names) {
  // The order is the numbering of the slots: boxes from 0, then the shelf, then the cubby.
  const std::array seats{names.BoxLeftPath,  names.BoxMidPath,     names.BoxRightPath, names.ShelfLeftPath,
                         names.ShelfMidPath, names.ShelfRightPath, names.CubbyPath};
  _boombox = boombox;
  for (int slot = 0; slot < SlotCount; ++slot) {
    _anchors[slot] = boombox->Find(Format(names.VoxlingSlotPathFormat, slot));
    _seats[slot] = TransformUtilities::GetChild(boombox, seats[slot]);
  }
}

Creatures BoomboxSlots::Between(int firstSlot, int endSlot) const {
  Creatures seated(_voxlings.begin() + firstSlot, _voxlings.begin() + endSlot);
  std::erase_if(seated, [](auto& each) { return !each; });
  return seated;
}

auto BoomboxSlots::Answer() const -> Phonemes {
  Phonemes phonemes(BoxCount);
  // Each phoneme goes to the index of its box, so creatures in boxes 0 and 2 leave entry 1 without
  // a value.
  for (auto& voxling : InBoxes()) phonemes[voxling->SlotOccupied()] = voxling->Phoneme;
  return phonemes;
}

int BoomboxSlots::FreeOnShelf() const {
  for (int slot = FirstShelfSlot; slot < CubbySlot; ++slot)
    if (!At(slot)) return slot;
  return NoSlot;
}

// A new sound that is dropped on one in the box goes where the box has room.
int BoomboxSlots::FreeNear(const Creature& voxling, const Camera& camera) const {
  // With no free slot this is the index past the end.
  int firstFree = std::ranges::find(_voxlings, nullptr) - _voxlings.begin();
  bool mayJoin = !IsAnswerSlot(voxling->HomeSlot) && IsAnswerSlot(firstFree);
  auto onScreen = camera.WorldToScreen(voxling->RootPosition());
  float limit = ReachOfASlot * camera.ViewSize().x;
  int closest = NoSlot;
  for (int slot = 0; slot < CubbySlot; ++slot) {
    float distance = glm::distance(onScreen, camera.WorldToScreen(Anchor(slot)->Position()));
    // With boxes 0 and 2 taken, a spare dropped over box 2 gets goal 1.
    int goal = mayJoin && IsAnswerSlot(slot) && At(slot) ? firstFree : slot;
    if (At(goal) || distance >= limit) continue;
    closest = goal;
    // The limit shrinks to each hit, so the nearest slot wins. A view 1000 wide starts at 85.
    limit = distance;
  }
  return closest;
}

void BoomboxSlots::Take(const Creature& voxling, int slot, Seating seating) {
  // Entered before the journey starts, so the slot counts as taken meanwhile. The creature's
  // former entry stays, so a seated one must Leave first.
  _voxlings.at(slot) = voxling;
  voxling->SetIsRigidBodyEnabled(false);
  if (seating != Seating::DoNotMove) Move(voxling, slot, seating);
  voxling->Transform()->SetRotation(NoRotation);
  voxling->SetSlotOccupied(slot);
}

// One whose tweens are killed on its way is never attached.
void BoomboxSlots::Move(const Creature& voxling, int slot, Seating seating) {
  using namespace Tweens;
  auto root = voxling->Transform();
  auto goal = Anchor(slot)->Position();
  auto attach = [voxling, seat = Seat(slot)] { voxling->AttachTo(seat); };
  // An earlier journey must not go on pulling at the creature or attach it to its former seat.
  KillAllOf(root);

  if (seating == Seating::Instant) {
    attach();
  } else if (seating == Seating::Slide) {
    Tweens::Move(root, goal, 0.75s).OnComplete(attach);
  } else if (seating == Seating::Jump) {
    Follow(root, {root->Position() + JumpOut, goal + JumpIn, goal}, 0.75s).OnComplete(attach);
  } else {
    Tweens::Move(root, Along::X, goal.x, 0.75s);
    Tweens::Move(root, Along::Y, goal.y, 0.35s);
    // Depth takes longest, 1.25s against 0.75s and 0.35s, so attaching waits for this tween.
    Tweens::Move(root, Along::Z, goal.z, 1.25s).OnComplete(attach);
  }
}

void BoomboxSlots::Leave(const Creature& voxling) {
  // The creature must be set: an empty handle would match a free slot.
  auto seat = std::ranges::find(_voxlings, voxling);
  if (seat == _voxlings.end()) return;
  voxling->SetSlotOccupied(NoSlot);
  voxling->SetParent(_boombox->Parent());
  *seat = nullptr;
}

void BoomboxSlots::SendHome(const Creatures& voxlings) {
  auto homeOf = [](auto& each) { return each->HomeSlot == CubbySlot ? FirstShelfSlot : each->HomeSlot; };
  auto displaced = voxlings;
  std::erase_if(displaced, [](auto& each) {
    return each->HomeSlot == CubbySlot ? each->SlotOccupied() >= FirstShelfSlot : !each->IsDisplaced();
  });
  // All leave before any is seated. If two have swapped boxes, seating the first at once would
  // overwrite the other's entry, and Leave would no longer find that one to detach it.
  for (auto& voxling : displaced) Leave(voxling);
  for (auto& voxling : displaced) Take(voxling, homeOf(voxling), Seating::Jump);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox
