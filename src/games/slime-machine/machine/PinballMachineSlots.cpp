/*
 * Answers what lies where on the machine. Places are looked up by name or number, creatures are
 * put on free ones, and the words standing on them are read as the current answer. Nothing of that
 * answer is kept here: each question is worked out afresh from the slots in _allDropTargets, with
 * the kind of game taken from the player data service. The file-local helpers search a list of
 * slots, so a method often has only to choose which slots to pass. Changes are reported through
 * AnswerChanged, while UpdateDoneButton brings the button in line with the filled places.
 */
#include "games/slime-machine/machine/PinballMachineController.h"

#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

static int FilledAmong(const Slots& slots) {
  return static_cast<int>(std::ranges::count_if(slots, [](auto& slot) { return slot->HasVoxling(); }));
}

// The order of the list decides between several free places. The ignored slot is passed over even
// when it is free, and a null one rules out nothing.
static Slot FirstFreeAmong(const Slots& slots, const Slot& ignored) {
  auto found = std::ranges::find_if(slots, [&](auto& slot) { return slot != ignored && !slot->HasVoxling(); });
  return found == slots.end() ? nullptr : *found;
}

// If two creatures say the same word, the earlier slot wins. Callers use the null result as a
// plain "not there".
static Creature SayerAmong(const Slots& slots, const std::string& word) {
  for (auto& slot : slots)
    if (slot->HasVoxling() && slot->Word() == word) return slot->GetVoxlingInUse();
  return nullptr;
}

static Words WordsOn(const Slots& slots) {
  Words words;
  for (auto& slot : slots) words.push_back(slot->Word());
  return words;
}

// Slots

Slot PinballMachineController::GetDropTargetByName(DropTargetNames name) const {
  // The enum and _allDropTargets are in different orders, and this table joins them: value 4 gives
  // index 3, and value 12 gives index 8. A change to either order needs the same change here.
  constexpr std::array numbers{0, 1, 2, AnchorDropZoneNumber, 3, 4, 5, 6, DunkDropZoneNumber, 7, 10, 11, 8, 9};
  auto row = static_cast<std::size_t>(name);
  // The unsigned cast turns a negative name into a huge row, so this one test catches both ends.
  return row < numbers.size() ? _allDropTargets[numbers[row]] : nullptr;
}

// The number is added to the first enumerator, so the names of one game's triggers must be
// consecutive. Any number outside 1 to TriggerCount, 0 included, gives the last trigger and not
// null.
Slot PinballMachineController::GetDropTargetByTriggerNumber(int number) const {
  auto first = _playerDataService->IsBossGame() ? DropTargetNames::BossTrigger1 : DropTargetNames::Trigger1;
  if (number < 1 || number > TriggerCount) number = TriggerCount;
  return GetDropTargetByName(static_cast<DropTargetNames>(static_cast<int>(first) + number - 1));
}

// The shelves must stay the first entries of the list: shelf 1 is index 0. A number out of range
// gives the last shelf.
Slot PinballMachineController::GetDropTargetByShelfNumber(int number) const {
  return _allDropTargets[(number < 1 || number > ShelfCount ? ShelfCount : number) - 1];
}

Slots PinballMachineController::Triggers(int first, int last) const {
  Slots triggers;
  for (int number = first; number <= last; ++number) triggers.push_back(GetDropTargetByTriggerNumber(number));
  return triggers;
}

// Here the number is an index from 0, unlike those of triggers and shelves, and it must lie within
// the list. The erasing is done on a copy.
Slots PinballMachineController::AllBut(int number) const {
  auto others = _allDropTargets;
  others.erase(others.begin() + number);
  return others;
}

std::string PinballMachineController::GetDropTargetDestinationName(const Slot& target) const {
  if (IsDropTargetAShelfTarget(target)) return "home";
  if (IsDropTargetASlimeTarget(target)) return "slime_area";
  if (!IsDropTargetAMainFlipperTarget(target)) return "";
  return _playerDataService->IsBossGame() && std::ranges::count(Triggers(3, 4), target) ? "chime_area_1"
                                                                                        : "chime_area_0";
}

// Finding and filling are one step. When no shelf is free the result is null and the creature has
// been placed nowhere, so the caller must check.
Slot PinballMachineController::FindEmptyShelf(Creature voxling, bool ignoreAnswerChange, const Slot& ignoreThisTarget) {
  auto shelf = FirstFreeAmong(Shelves(), ignoreThisTarget);
  if (shelf) shelf->AddVoxling(std::move(voxling), {.IgnoreAnswerChanged = ignoreAnswerChange});
  return shelf;
}

Slot PinballMachineController::LevelTwoFindEmptyTrigger(Creature voxling, const Slot& ignoreThisTarget) {
  auto trigger = FirstFreeAmong(Triggers(1, 2), ignoreThisTarget);
  if (trigger) trigger->AddVoxling(std::move(voxling));
  return trigger;
}

bool PinballMachineController::IsThereATriggerSlotAvailable(const Slot& ignoreThisTarget) const {
  return bool(FirstFreeAmong(Triggers(1, 2), ignoreThisTarget));
}

void PinballMachineController::ReleaseDropZones() {
  for (auto& slot : _allDropTargets) slot->Reset();
}

void PinballMachineController::SetVoxlingDropTargetColliders() {
  for (auto& slot : _allDropTargets) slot->SetColliderType(VoxlingDropTarget::ColliderTypes::Small);
}

// The answer

Words PinballMachineController::GetCurrentFlipperConfiguration() const {
  if (_playerDataService->IsLevelTwoGame()) return WordsOn(Triggers(1, 2));
  if (!_playerDataService->IsLevelOneGame()) return {};
  auto chain = Triggers();
  // The chain ends at its first gap: with triggers 1, 2 and 4 filled, only the words of 1 and 2
  // count. With no gap the search finds nothing and nothing is erased.
  chain.erase(std::ranges::find(chain, FirstFreeAmong(chain, nullptr)), chain.end());
  return WordsOn(chain);
}

Words PinballMachineController::GetCurrentFlipperConfigurationBoss1() const { return WordsOn(Triggers(1, 2)); }

Words PinballMachineController::GetCurrentFlipperConfigurationBoss2() const { return WordsOn(Triggers(3, 4)); }

Words PinballMachineController::GetShelfConfiguration() const {
  auto shelves = Shelves();
  // Empty shelves are dropped first, so a word's position in the result does not tell its shelf.
  std::erase_if(shelves, [](auto& shelf) { return !shelf->HasVoxling(); });
  return WordsOn(shelves);
}

bool PinballMachineController::TargetVoxlingInRhymeZone() const {
  return bool(SayerAmong(Triggers(), _playerDataService->CurrentTargetWord()));
}

bool PinballMachineController::TargetVoxlingInSlimeZone() const {
  return bool(SayerAmong({Seat()}, _playerDataService->CurrentTargetWord()));
}

bool PinballMachineController::LevelTwoAreRhymingVoxlingsOnAnswerFlippers() const {
  return SayerAmong(Triggers(), _playerDataService->PairWord(0, 0)) &&
         SayerAmong(Triggers(), _playerDataService->PairWord(0, 1));
}

// Each word is sought on one trigger only, so the same two creatures the other way round do not
// count.
bool PinballMachineController::BossAreRhymingVoxlingsOnAnswerFlippers() const {
  return SayerAmong(Triggers(2, 2), _playerDataService->PairWord(0, 1)) &&
         SayerAmong(Triggers(3, 3), _playerDataService->PairWord(1, 0));
}

bool PinballMachineController::LevelTwoAndBossIsNonRhymeVoxlingOnDunkFlipper() const {
  return bool(SayerAmong({Seat()}, _playerDataService->CurrentDistractor()));
}

bool PinballMachineController::Level2IsOnlySlimeSeatMissing() const {
  return FilledAmong(Triggers(1, 2)) == 2 && !Seat()->HasVoxling();
}

bool PinballMachineController::BossIsOnlySlimeSeatMissing() const {
  return FilledAmong(Triggers()) == TriggerCount && !Seat()->HasVoxling();
}

Creature PinballMachineController::FindNonRhymeVoxling() const {
  auto places = Triggers(1, 2);
  places.push_back(Seat());
  return SayerAmong(places, _playerDataService->CurrentDistractor());
}

void PinballMachineController::AnswerChanged(AnswerChangeType eventType, const std::string& voxlingText, bool fireEvent,
                                             int targetSlot, bool toSlime) {
  if (!fireEvent) return;
  _reporter->AnswerChanged(eventType, voxlingText, Level().CurrentAnswer(), DropZoneOf(eventType, targetSlot, toSlime));
}

// Only an Add looks at the slot. The default slot of -1 gives an empty zone, but an index past the
// end of the list makes at() throw.
std::string PinballMachineController::DropZoneOf(AnswerChangeType eventType, int targetSlot, bool toSlime) const {
  using enum AnswerChangeType;
  if (eventType == Move) return "chime_0";
  if (eventType == Remove || eventType == AutoRemove) return toSlime ? "slime_area" : "home";
  if (eventType != Add || targetSlot < 0) return "";
  auto& slot = _allDropTargets.at(targetSlot);
  return IsDropTargetAnAnswer(slot) ? GetDropTargetDestinationName(slot) : "";
}

// The done button

bool PinballMachineController::IsAnswerComplete() const {
  int onTriggers = FilledAmong(Triggers());
  // Here either part is enough: the expected number of filled triggers, or a creature on the seat.
  // The other games need both.
  if (_playerDataService->IsLevelOneGame()) return onTriggers == Level().TriggerIndex() || Seat()->HasVoxling();
  return onTriggers == (_playerDataService->IsBossGame() ? TriggerCount : 2) && Seat()->HasVoxling();
}

void PinballMachineController::UpdateDoneButton() {
  if (_playerDataService->IsTutorialRound()) return;
  bool isComplete = IsAnswerComplete();
  // A button that is already off stays untouched, so the callback is not told of a withdrawal
  // twice. A complete answer does go through on each call, and the callback then hears false
  // again.
  if (!isComplete && !DoneButtonEnabled()) return;
  SetButtonEnabled(isComplete);
  if (DoneButtonActiveFunction) DoneButtonActiveFunction(/*kill=*/!isComplete);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
