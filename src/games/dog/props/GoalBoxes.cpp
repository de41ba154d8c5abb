/*
 * Keeps track of which creature sits in which sound box, and plays the jumps and effects that go
 * with it. A placement is first settled in the box's own record, and only an accepted one starts
 * the sound and the jump. The group finds a creature by asking its boxes in order, so there is no
 * second list to keep in step. Effects are copied from a hidden original given through SetVfx,
 * which must come before PlayVfx for that type.
 */
#include "games/dog/props/GoalBoxes.h"

#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GoalBoxes {

constexpr Duration LandingTime{0.45}, EffectTime{0.25};

void GoalBoxViewData::Describe(Description<GoalBoxViewData>& d) {
  d.Field("HitboxPath", &GoalBoxViewData::HitboxPath).Field("VoxlingSnapPath", &GoalBoxViewData::VoxlingSnapPath);
}

void GoalBoxView::Describe(Description<GoalBoxView>& d) {
  d.Bases<View>().Mark(InjectReference(&GoalBoxView::Transform));
}

void GoalBoxView::OnReady() {
  Hitbox = TransformUtilities::GetComponentInChild<Renderer>(Transform, Model()->ViewData.HitboxPath);
  Snap = TransformUtilities::GetChild(Transform, Model()->ViewData.VoxlingSnapPath);
}

bool GoalBoxController::TryPlaceVoxling(Creature voxling, Creature& voxlingToRemove, bool forceRemove) {
  // Reports the occupant before deciding, so the caller learns who is there even when the box
  // refuses. An empty box gives null.
  voxlingToRemove = _voxling;
  if (_voxling && !forceRemove) return false;
  _voxling = std::move(voxling);
  return true;
}

// Creatures

void GoalBoxGroupController::Describe(Description<GoalBoxGroupController>& d) {
  using Self = GoalBoxGroupController;
  d.Mark(Injects<&Self::_logService, &Self::_waitPromiseService, &Self::_sounds>());
}

Creatures GoalBoxGroupController::GetVoxlingPlacedStates() const {
  Creatures placed;
  for (auto& goal : Goals) placed.push_back(goal->ContainedVoxling());
  return placed;
}

// Compares handles and gives the first match. A null creature therefore matches the first empty
// box, so ask with a real one.
std::optional<int> GoalBoxGroupController::GetGoalOf(const Creature& voxling) const {
  for (int index = 0; index < std::ssize(Goals); ++index)
    if (Goals[index]->ContainedVoxling() == voxling) return index;
  return std::nullopt;
}

Placement GoalBoxGroupController::TryPlaceVoxlingAtGoal(const Creature& voxling, int index, float jumpStrength,
                                                        bool forceRemove) {
  constexpr auto refusal = "Voxling could not be placed at goal!";
  auto& goal = *Goals.at(index);
  Placement placement;
  placement.IsAccepted = goal.TryPlaceVoxling(voxling, placement.VoxlingToRemove, forceRemove);
  if (placement.IsAccepted) {
    placement.Landing = LerpVoxlingToGoal(voxling, goal, jumpStrength);
  } else {
    _logService->Warn(refusal);
    // A refusal still carries a promise, already failed, so callers can chain on Landing either
    // way.
    placement.Landing = Promise<>::Failed(Exception(refusal));
  }
  return placement;
}

IPromise<> GoalBoxGroupController::LerpVoxlingToGoal(const Creature& voxling, const IGoalBoxController& goal,
                                                     float jumpStrength) {
  _sounds->PlaySound(_dropSound);
  voxling->StopWalking();
  // The jump and the turn share one duration, so the creature arrives upright in its box. The
  // promise waits for the expression as well.
  return PromiseUtilities::All({voxling->PlayExpression(VoxlingExpression::NormalJump),
                                voxling->JumpToTarget(goal.SnapPosition(), jumpStrength, LandingTime),
                                voxling->RotateToValue(goal.SnapRotation(), LandingTime)});
}

bool GoalBoxGroupController::RemoveVoxlingFromAnyGoal(const Creature& voxling) {
  auto index = GetGoalOf(voxling);
  // Taking out yields the former occupant, which turns into true. For a null creature the box
  // found is empty, and the result is false.
  return index && Goals[*index]->TryRemoveVoxling();
}

// Effects

void GoalBoxGroupController::SetVfx(GoalBoxVfxType type, Place vfxGo) {
  // The original stays hidden, because PlayVfx shows copies of it and never the original itself.
  vfxGo->SetActive(false);
  _effects[type].Original = std::move(vfxGo);
}

IPromise<> GoalBoxGroupController::PlayVfx(const std::vector<int>& goalIndices, GoalBoxVfxType type) {
  auto& effect = _effects.at(type);
  std::vector<IPromise<>> waits;
  for (int index : goalIndices) {
    auto& copy = effect.Copies.at(index);
    // A copy is made at the first play for its box and kept for later ones. Its position is read
    // at that moment only.
    if (!copy) copy = effect.Original->Copy(nullptr, {.Position = Goals.at(index)->RootPosition()});
    copy->SetActive(false);  // one that is still shown begins anew
    copy->SetActive(true);
    // The promise measures a fixed time and not the effect itself, which stays active until
    // StopVfx.
    waits.push_back(_waitPromiseService->Run(EffectTime, GameResources::RoutineTag));
  }
  return PromiseUtilities::All(waits);
}

void GoalBoxGroupController::StopVfx(GoalBoxVfxType vfxType) {
  for (auto& copy : _effects[vfxType].Copies)
    if (copy) copy->SetActive(false);
}

void GoalBoxGroupController::StopAllVfx() {
  // The types come from the map itself, so the lookup in StopVfx adds no entry during this loop.
  for (auto& [type, effect] : _effects) StopVfx(type);
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GoalBoxes
