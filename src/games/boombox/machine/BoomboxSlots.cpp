#include "games/boombox/machine/BoomboxController.h"

#include "games/boombox/world/GameWorldController.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox {

constexpr float ReachOfASlot = 0.085f;  // of the screen's width
constexpr Vector3 JumpOut{0, 0, -0.045f}, JumpIn{0, 0, -0.01f};
constexpr int SpareIndex = BoxCount;

void BoomboxController::SetupVoxlingSlots() {
  for (int slot = 0; slot < SlotCount; ++slot)
    _voxlingSlots[slot] = _myTransform->Find(Format(View()->Data().VoxlingSlotPathFormat, slot));
  FreeUpSlotsAndVoxlings();
}

auto BoomboxController::BoxOf(int slot) const -> Place {
  return TransformUtilities::GetChild(_myTransform, View()->SlotNumToBoxString.at(slot));
}

// Who sits where

Creatures BoomboxController::Seated(int firstSlot, int endSlot) const {
  Creatures seated(_voxlingInSlot.begin() + firstSlot, _voxlingInSlot.begin() + endSlot);
  std::erase_if(seated, [](auto& each) { return !each; });
  return seated;
}

Creature BoomboxController::FindVoxlingOnShelf() const {
  auto onShelf = OnShelf();
  return onShelf.empty() ? nullptr : onShelf.front();
}

Creature BoomboxController::GetVoxlingByPhoneme(const std::string& phoneme) const {
  for (auto& voxling : AllSeated())
    if (voxling->Phoneme == phoneme) return voxling;
  Log::Info("No voxling found with that phoneme");
  return nullptr;
}

Creatures BoomboxController::GetAllVoxlingsShuffle() const {
  auto seated = AllSeated();
  CollectionUtilities::Shuffle(seated);
  return seated;
}

std::string BoomboxController::GetVoxlingCombinedString() const {
  std::string answer;
  for (auto& voxling : InBoxes()) answer += voxling->Phoneme;
  return answer;
}

std::vector<std::optional<std::string>> BoomboxController::GetAllVoxlingStrings(bool includeCubbyVoxling) const {
  std::vector<std::optional<std::string>> phonemes(BoxCount);
  for (int slot = 0; slot < BoxCount; ++slot)
    if (auto voxling = GetVoxlingInSlot(slot)) phonemes[slot] = voxling->Phoneme;
  if (auto spare = GetCubbyVoxling(); spare && includeCubbyVoxling) phonemes.push_back(spare->Phoneme);
  return phonemes;
}

// Taking and freeing slots

void BoomboxController::SetSlotTaken(const Creature& voxling, int slot, Seating seating, bool noUpdate) {
  SetSlotTakenNoUpdate(voxling, slot, seating);
  if (!noUpdate && !_playerDataService->IsTutorialRound()) RefreshDoneButton();
}

void BoomboxController::SetSlotTakenNoUpdate(const Creature& voxling, int slot, Seating seating) {
  _voxlingInSlot.at(slot) = voxling;
  voxling->SetIsRigidBodyEnabled(false);
  if (seating != Seating::DoNotMove) Move(voxling, slot, seating);
  voxling->Transform()->SetRotation(NoRotation);
  voxling->SetSlotOccupied(slot);
}

// One whose tweens are killed on its way is never attached.
void BoomboxController::Move(const Creature& voxling, int slot, Seating seating) {
  using namespace Tweens;
  auto root = voxling->Transform();
  auto goal = _voxlingSlots[slot]->Position();
  auto attach = [voxling, box = BoxOf(slot)] { voxling->AttachTo(box); };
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
    Tweens::Move(root, Along::Z, goal.z, 1.25s).OnComplete(attach);
  }
}

void BoomboxController::ReleaseSlot(const Creature& voxling) {
  ReleaseSlotNoUpdate(voxling);
  RefreshDoneButton();
}

void BoomboxController::ReleaseSlotNoUpdate(const Creature& voxling) {
  auto seat = std::find(_voxlingInSlot.begin(), _voxlingInSlot.end(), voxling);
  if (seat == _voxlingInSlot.end()) return;
  voxling->SetSlotOccupied(NoSlot);
  voxling->SetParent(WorldController->SceneTransform());
  *seat = nullptr;
}

int BoomboxController::FindClosestSlot(const Creature& voxling) {
  auto camera = WorldController->GetMainCamera();
  auto onScreen = camera->WorldToScreen(voxling->RootPosition());
  float limit = ReachOfASlot * camera->ViewSize().x;
  int closest = NoSlot;
  for (int slot = 0; slot < CubbySlot; ++slot) {
    float distance = glm::distance(onScreen, camera->WorldToScreen(_voxlingSlots[slot]->Position()));
    if (SlotOccupied(slot) || distance >= limit) continue;
    closest = slot;
    limit = distance;
  }
  if (closest != NoSlot) SetSlotTaken(voxling, closest, Seating::Settle);
  return closest;
}

int BoomboxController::ReturnToBox(const Creature& voxling, int slot) {
  if (slot < 0 || slot >= BoxCount || SlotOccupied(slot)) return NoSlot;
  SetSlotTaken(voxling, slot, Seating::Settle);
  return slot;
}

auto BoomboxController::GetEmptyShelfSlotTransform(const Creature& voxling) -> Place {
  for (int slot = FirstShelfSlot; slot < CubbySlot; ++slot) {
    if (SlotOccupied(slot)) continue;
    SetSlotTaken(voxling, slot, Seating::DoNotMove);
    return BoxOf(slot);
  }
  return nullptr;
}

// A whole round's creatures

void BoomboxController::SetupDefaultVoxlings(const Creatures& voxlings, bool instantMovement,
                                             bool dontUpdateDoneButton) {
  for (int i = 0; i < std::ssize(voxlings); ++i) {
    auto& voxling = voxlings[i];
    if (!voxling) continue;
    ReleaseSlot(voxling);
    voxling->HomeSlot = i == SpareIndex ? CubbySlot : i;
    SetSlotTaken(voxling, voxling->HomeSlot, instantMovement ? Seating::Instant : Seating::Settle,
                 dontUpdateDoneButton);
    if (i != SpareIndex) continue;
    voxling->SetToAcceptInput(false);
    voxling->SetAsCubbyVoxling(true);
  }
}

Routine BoomboxController::ResetVoxlingsBackToHome(Creatures voxlings, bool noUpdate) {
  std::erase_if(voxlings, [](auto& each) {
    return each->HomeSlot == CubbySlot ? each->SlotOccupied() >= FirstShelfSlot : !each->IsDisplaced();
  });
  for (auto& voxling : voxlings) ReleaseSlot(voxling);
  for (auto& voxling : voxlings)
    SetSlotTaken(voxling, voxling->HomeSlot == CubbySlot ? FirstShelfSlot : voxling->HomeSlot, Seating::Jump, noUpdate);

  using LearningEvents::AnswerChangeEvent;
  _learningAnalyticsService->AddAnalyticsEvent(
      Make<AnswerChangeEvent>(AnswerChangeEvent::EventType::AutoRemove, std::string(), GetAllVoxlingStrings(false)));
  co_yield 0s;
}

void BoomboxController::ResetVoxlingPositions(bool alsoResetTrigger, bool parent) {
  for (int slot = 0; slot < SlotCount; ++slot) {
    auto voxling = GetVoxlingInSlot(slot);
    if (!voxling) continue;
    voxling->SetIsRigidBodyEnabled(false);
    if (alsoResetTrigger) voxling->PlayReset();
    Tweens::KillAllOf(voxling->Transform());
    if (parent)
      voxling->AttachTo(BoxOf(slot));
    else
      voxling->SetRootPosition(_voxlingSlots[slot]->Position());
  }
}

// The done button

void BoomboxController::RefreshDoneButton() {
  auto& data = WorldController->Data();
  bool isComplete = std::ssize(InBoxes()) == data.VoxlingsNeededInBoxForCorrectAnswer &&
                    std::ssize(OnShelf()) == data.VoxlingsNeededOnShelfForCorrectAnswer;
  if (isComplete == View()->IsButtonEnabled()) return;
  SetButtonEnabled(isComplete);
  if (DoneButtonActiveFunction) DoneButtonActiveFunction(/*kill=*/!isComplete);
}

void BoomboxController::SetButtonEnabled(bool toEnable, bool alsoUpdateButtonView) {
  _doneButtonEnabled = toEnable;
  if (!alsoUpdateButtonView) return;
  View()->SetButtonEnabled(toEnable);
  View()->PlayButtonAttractVfx(toEnable);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox
