/*
 * Makes the creatures of a round act together. Most methods hand AllPlay a function to run on each
 * member and return its joint promise, so a caller can wait for the whole group.
 */
#include "games/dog/voxlings/VoxlingsGroupController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Voxlings {

void VoxlingsGroupController::Describe(Description<VoxlingsGroupController>& d) {
  d.Bases<VoxlingGroup>().Mark(Injects<&VoxlingsGroupController::_sounds>());
}

void VoxlingsGroupController::LetDragOnly(const Creature& voxling) {
  // All are switched off first; the other way round, the chosen creature would lose its dragging
  // too.
  SetAllDraggablesEnabled(false);
  voxling->SetIsDraggableEnabled(true);
}

IPromise<> VoxlingsGroupController::MoveVoxlingsToDogsBack() {
  return AllPlay([](Member each) { return each.As<VoxlingController>()->MoveToDogsBack(); });
}

IPromise<> VoxlingsGroupController::PlayUnison(const std::string& word) {
  // The word is captured by reference, so this relies on AllPlay calling the function before it
  // returns.
  return AllPlay([&](Member each) { return each.As<VoxlingController>()->PlayUnison(word); });
}

IPromise<> VoxlingsGroupController::LeaveDogsBack(bool isSuccess, int version) {
  return AllPlay([=](Member each) { return each.As<VoxlingController>()->LeaveDogsBack(isSuccess, version); });
}

IPromise<> VoxlingsGroupController::SettleAfterShuffle(Member voxling, Vector3) {
  return voxling->RotateToValue(NoRotation, 0s);
}

void VoxlingsGroupController::MoveFinishedVoxlingsToCelebrationSequence(const TransformPairs& transformPairs) {
  // Splits the pairs into two lists with matching indices: (A, B) and (C, D) give starts A, C and
  // ends B, D. The base takes the ends first.
  Spots starts, ends;
  for (auto& [start, end] : transformPairs) {
    starts.push_back(start);
    ends.push_back(end);
  }
  VoxlingGroup::MoveFinishedVoxlingsToCelebrationSequence(ends, starts);
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Voxlings
