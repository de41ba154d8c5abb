/*
 * Answers who sits where on the machine by reading one flat list of slots, and places creatures
 * into free ones. Names and trigger numbers are first translated to places in that list; most
 * queries then run a few small helpers over a group of slots, such as the shelves or the triggers.
 * The board stores no results, so an answer holds only for the moment of the call. The kind of
 * game decides which entries count as triggers, so the same number can mean another slot in a boss
 * game.
 */
#include "games/slime-machine/machine/SlotBoard.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

static int FilledAmong(const Slots& slots) {
  return static_cast<int>(std::ranges::count_if(slots, [](auto& slot) { return slot->HasVoxling(); }));
}

// Takes the first free slot in list order, or gives null when there is none. With a null `ignored`
// no slot is passed over.
static Slot FirstFreeAmong(const Slots& slots, const Slot& ignored) {
  auto found = std::ranges::find_if(slots, [&](auto& slot) { return slot != ignored && !slot->HasVoxling(); });
  return found == slots.end() ? nullptr : *found;
}

// The test for a creature comes before the word, so an empty slot never matches, whatever word it
// reports.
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

Slot SlotBoard::GetDropTargetByName(DropTargetNames name) const {
  // The row is the value of the name, the entry a place in `_allDropTargets`. The boss triggers
  // are not stored in order: BossTrigger1 is entry 10, but BossTrigger3 is entry 8. Whoever
  // reorders the enum must reorder this table with it.
  constexpr std::array numbers{0, 1, 2, AnchorDropZoneNumber, 3, 4, 5, 6, DunkDropZoneNumber, 7, 10, 11, 8, 9};
  auto row = static_cast<std::size_t>(name);
  return row < numbers.size() ? _allDropTargets[numbers[row]] : nullptr;
}

Slot SlotBoard::GetDropTargetByTriggerNumber(int number) const {
  auto first = _playerData->IsBossGame() ? DropTargetNames::BossTrigger1 : DropTargetNames::Trigger1;
  if (number < 1 || number > TriggerCount) number = TriggerCount;
  // Counts on from the first name of the set, so the names of each set must stay consecutive in
  // the enum. In a boss game number 2 gives BossTrigger2, which is entry 11.
  return GetDropTargetByName(static_cast<DropTargetNames>(static_cast<int>(first) + number - 1));
}

Slot SlotBoard::GetDropTargetByShelfNumber(int number) const {
  return _allDropTargets[(number < 1 || number > ShelfCount ? ShelfCount : number) - 1];
}

Slots SlotBoard::Triggers(int first, int last) const {
  Slots triggers;
  for (int number = first; number <= last; ++number) triggers.push_back(GetDropTargetByTriggerNumber(number));
  return triggers;
}

Slots SlotBoard::AllBut(int number) const {
  auto others = _allDropTargets;
  // Later entries move down by one, so the board's constants do not fit the result: without the
  // anchor the seat is at 6, not 7.
  others.erase(others.begin() + number);
  return others;
}

std::string SlotBoard::GetDropTargetDestinationName(const Slot& target) const {
  if (IsDropTargetAShelfTarget(target)) return "home";
  if (IsDropTargetASlimeTarget(target)) return "slime_area";
  if (!IsDropTargetAMainFlipperTarget(target)) return "";
  return _playerData->IsBossGame() && std::ranges::count(Triggers(3, 4), target) ? "chime_area_1" : "chime_area_0";
}

Slot SlotBoard::FindEmptyShelf(Creature voxling, bool ignoreAnswerChange, const Slot& ignoreThisTarget) const {
  auto shelf = FirstFreeAmong(Shelves(), ignoreThisTarget);
  // The shelf is filled at once, before any jump ends, so a later search passes over it. With no
  // free shelf the creature is placed nowhere and the caller gets null.
  if (shelf) shelf->AddVoxling(std::move(voxling), {.IgnoreAnswerChanged = ignoreAnswerChange});
  return shelf;
}

Slot SlotBoard::LevelTwoFindEmptyTrigger(Creature voxling, const Slot& ignoreThisTarget) const {
  auto trigger = FirstFreeAmong(Triggers(1, 2), ignoreThisTarget);
  if (trigger) trigger->AddVoxling(std::move(voxling));
  return trigger;
}

bool SlotBoard::IsThereATriggerSlotAvailable(const Slot& ignoreThisTarget) const {
  return bool(FirstFreeAmong(Triggers(1, 2), ignoreThisTarget));
}

void SlotBoard::ReleaseDropZones() const {
  for (auto& slot : _allDropTargets) slot->Reset();
}

void SlotBoard::SetVoxlingDropTargetColliders() const {
  for (auto& slot : _allDropTargets) slot->SetColliderType(VoxlingDropTarget::ColliderTypes::Small);
}

// The answer

LearningEvents::AnyValue SlotBoard::CurrentAnswer() const {
  if (!_playerData->IsBossGame()) return AnswerConfigurationNonBoss{GetCurrentFlipperConfiguration(), Seat()->Word()};
  return AnswerConfigurationBoss{GetCurrentFlipperConfigurationBoss1(), GetCurrentFlipperConfigurationBoss2(),
                                 Seat()->Word()};
}

Words SlotBoard::GetCurrentFlipperConfiguration() const {
  if (_playerData->IsLevelTwoGame()) return WordsOn(Triggers(1, 2));
  if (!_playerData->IsLevelOneGame()) return {};
  auto chain = Triggers();
  // A full chain has no free slot; the search for null then reaches the end and nothing is erased.
  // With triggers 1, 2 and 4 filled, the cut is at 3 and two words remain.
  chain.erase(std::ranges::find(chain, FirstFreeAmong(chain, nullptr)), chain.end());
  return WordsOn(chain);
}

Words SlotBoard::GetCurrentFlipperConfigurationBoss1() const { return WordsOn(Triggers(1, 2)); }

Words SlotBoard::GetCurrentFlipperConfigurationBoss2() const { return WordsOn(Triggers(3, 4)); }

Words SlotBoard::GetShelfConfiguration() const {
  auto shelves = Shelves();
  // Gaps drop out, so an index in the result is not a shelf number: with shelves 1 and 3 filled,
  // the word of shelf 3 is at index 1.
  std::erase_if(shelves, [](auto& shelf) { return !shelf->HasVoxling(); });
  return WordsOn(shelves);
}

bool SlotBoard::TargetVoxlingInRhymeZone() const {
  return bool(SayerAmong(Triggers(), _playerData->CurrentTargetWord()));
}

bool SlotBoard::TargetVoxlingInSlimeZone() const {
  return bool(SayerAmong({Seat()}, _playerData->CurrentTargetWord()));
}

bool SlotBoard::LevelTwoAreRhymingVoxlingsOnAnswerFlippers() const {
  // The two words may stand on any triggers and in either order.
  return SayerAmong(Triggers(), _playerData->PairWord(0, 0)) && SayerAmong(Triggers(), _playerData->PairWord(0, 1));
}

bool SlotBoard::BossAreRhymingVoxlingsOnAnswerFlippers() const {
  // Here the places matter too: one word must be on trigger 2 and the other on trigger 3.
  return SayerAmong(Triggers(2, 2), _playerData->PairWord(0, 1)) &&
         SayerAmong(Triggers(3, 3), _playerData->PairWord(1, 0));
}

bool SlotBoard::LevelTwoAndBossIsNonRhymeVoxlingOnDunkFlipper() const {
  return bool(SayerAmong({Seat()}, _playerData->CurrentDistractor()));
}

bool SlotBoard::Level2IsOnlySlimeSeatMissing() const {
  return FilledAmong(Triggers(1, 2)) == 2 && !Seat()->HasVoxling();
}

bool SlotBoard::BossIsOnlySlimeSeatMissing() const {
  return FilledAmong(Triggers()) == TriggerCount && !Seat()->HasVoxling();
}

Creature SlotBoard::FindNonRhymeVoxling() const {
  auto places = Triggers(1, 2);
  places.push_back(Seat());
  return SayerAmong(places, _playerData->CurrentDistractor());
}

int SlotBoard::FilledTriggers() const { return FilledAmong(Triggers()); }

// Reports

std::string SlotBoard::DropZoneOf(AnswerChangeType eventType, int targetSlot, bool toSlime) const {
  using enum AnswerChangeType;
  if (eventType == Move) return "chime_0";
  if (eventType == Remove || eventType == AutoRemove) return toSlime ? "slime_area" : "home";
  if (eventType != Add || targetSlot < 0) return "";
  // `targetSlot` is a place in `_allDropTargets`, not a trigger number, and `at` throws when it is
  // past the end. An addition to a shelf yields an empty name, although a removal can yield
  // "home".
  auto& slot = _allDropTargets.at(targetSlot);
  return IsDropTargetAnAnswer(slot) ? GetDropTargetDestinationName(slot) : "";
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
