#pragma once
#include "games/slime-machine/data/PlayerDataService.h"
#include "games/slime-machine/voxlings/VoxlingDropTarget.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

enum class DropTargetNames {
  Shelf1,
  Shelf2,
  Shelf3,
  Anchor,
  Trigger1,
  Trigger2,
  Trigger3,
  Trigger4,
  Dunk,
  SlimeTrigger,
  BossTrigger1,
  BossTrigger2,
  BossTrigger3,
  BossTrigger4
};

// Who sits where: a shelf, the triggers on two flippers, and the slime seat. The anchor's slot is trigger 1, and the
// boss has four triggers of its own.
class SlotBoard final {
 public:
  static constexpr int AnchorDropZoneNumber = 3, DunkDropZoneNumber = 7;  // in `AllDropTargets`

  SlotBoard() = default;
  SlotBoard(Slots allDropTargets, Host::Ref<IPlayerDataService> playerData)
      : _allDropTargets(std::move(allDropTargets)), _playerData(std::move(playerData)) {}

  const Slots& AllDropTargets() const { return _allDropTargets; }
  Slots DropTargetsMinusAnchor() const { return AllBut(AnchorDropZoneNumber); }
  Slots DropTargetsMinusDunkTank() const { return AllBut(DunkDropZoneNumber); }
  Slots AnchorDropTargets() const { return {_allDropTargets[AnchorDropZoneNumber]}; }
  Slot GetDropTargetByName(DropTargetNames name) const;
  Slot GetDropTargetByTriggerNumber(int number) const;  // any other number is the last
  Slot GetDropTargetByShelfNumber(int number) const;    // likewise
  Slot Seat() const { return _allDropTargets[DunkDropZoneNumber]; }
  Slots Triggers(int first = 1, int last = TriggerCount) const;
  Slots Shelves() const { return {_allDropTargets.begin(), _allDropTargets.begin() + ShelfCount}; }
  Creature OnTrigger(int number) const { return GetDropTargetByTriggerNumber(number)->GetVoxlingInUse(); }
  Creature OnSeat() const { return Seat()->GetVoxlingInUse(); }

  bool IsDropTargetAMainFlipperTarget(const Slot& target) const { return std::ranges::count(Triggers(), target); }
  bool IsDropTargetAShelfTarget(const Slot& target) const { return std::ranges::count(Shelves(), target); }
  bool IsDropTargetASlimeTarget(const Slot& target) const { return target == Seat(); }
  bool IsDropTargetAnAnswer(const Slot& target) const {
    return IsDropTargetAMainFlipperTarget(target) || IsDropTargetASlimeTarget(target);
  }

  // In reports.
  std::string GetDropTargetDestinationName(const Slot& target) const;
  std::string DropZoneOf(AnswerChangeType eventType, int targetSlot, bool toSlime) const;

  // These two put the creature into the slot that they find.
  Slot FindEmptyShelf(Creature voxling, bool ignoreAnswerChange, const Slot& ignoreThisTarget = nullptr) const;
  Slot LevelTwoFindEmptyTrigger(Creature voxling, const Slot& ignoreThisTarget) const;
  bool IsThereATriggerSlotAvailable(const Slot& ignoreThisTarget) const;
  void ReleaseDropZones() const;
  void SetVoxlingDropTargetColliders() const;  // all to the small one

  // The answer.
  LearningEvents::AnyValue CurrentAnswer() const;  // as reports and records have it
  Words GetCurrentFlipperConfiguration() const;    // in level one up to the first gap
  Words GetCurrentFlipperConfigurationBoss1() const;
  Words GetCurrentFlipperConfigurationBoss2() const;
  Words GetShelfConfiguration() const;
  bool TargetVoxlingInRhymeZone() const;
  bool TargetVoxlingInSlimeZone() const;
  bool LevelTwoAreRhymingVoxlingsOnAnswerFlippers() const;
  bool BossAreRhymingVoxlingsOnAnswerFlippers() const;
  bool LevelTwoAndBossIsNonRhymeVoxlingOnDunkFlipper() const;
  bool Level2IsOnlySlimeSeatMissing() const;
  bool BossIsOnlySlimeSeatMissing() const;
  Creature FindNonRhymeVoxling() const;  // on the left flipper or the seat
  int FilledTriggers() const;

 private:
  Slots AllBut(int number) const;

  Slots _allDropTargets;
  Host::Ref<IPlayerDataService> _playerData;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
