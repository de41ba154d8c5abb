/*
 * Handles the bones of a level as a group and keeps the places of the pile they lie in. The intro
 * pile needs an order of calls: Setup, then AttachBonesPile, which reads the places, then the
 * bones one by one, with AttachVoxling before PlayAnimation. Places and attached bones are matched
 * by index, so the list of attached bones may only grow at its end until another pile is attached.
 */
#include "games/dog/bones/BonePile.h"

#include "legacy/util/collections/CollectionUtilities.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bones {

// PlayAnimation waits for this fixed time and not for the animator, so a change in the animation's
// length has to be matched here.
constexpr Duration PileEntranceTime{6.4};

void BonesGroupController::SetBones(std::vector<Bone> bones) {
  _bones = std::move(bones);
  for (auto& bone : _bones) bone->Dragged.Add({this, &BonesGroupController::OnBoneDragged});
  // Read once, so it stays the same when the first bone is dragged off; an empty list leaves the
  // earlier value.
  if (!_bones.empty()) _defaultPosition = _bones.front()->Position();
}

Bone BonesGroupController::GetRandomIdleBone() const {
  return CollectionUtilities::RandomElementWhich(_bones, [](auto& bone) { return bone->State() == BoneState::Idle; });
}

Bone BonesGroupController::GetTopIdleBone() const {
  // Null only if there are no bones. With the states Idle, Held, Idle, Consumed the third is
  // returned; with none idle the first is, even if consumed.
  Bone top = _bones.empty() ? nullptr : _bones.front();
  for (auto& bone : _bones)
    if (bone->State() == BoneState::Idle) top = bone;
  return top;
}

void BonesGroupController::SetAllDraggablesEnabled(bool toEnable) {
  for (auto& bone : _bones)
    if (bone->State() != BoneState::Consumed) bone->SetIsDraggableEnabled(toEnable);
}

void BonesGroupController::SetAllKinematic(bool isKinematic) {
  for (auto& bone : _bones)
    if (bone->State() != BoneState::Consumed) bone->SetIsKinematic(isKinematic);
}

void BonesGroupController::SetAllStates(BoneState state) {
  for (auto& bone : _bones) bone->SetState(state);
}

void IntroBonesPileData::Describe(Description<IntroBonesPileData>& d) {
  using Self = IntroBonesPileData;
  d.Field("VoxlingAttachPath", &Self::VoxlingAttachPath)
      .Field("BonePileAttachPath", &Self::BonePileAttachPath)
      .Field("BonesSpawnPositionsParentPath", &Self::BonesSpawnPositionsParentPath)
      .Field("AnimationTrigger", &Self::AnimationTrigger);
}

void IntroBonesPileController::Describe(Description<IntroBonesPileController>& d) {
  d.Mark(Injects<&IntroBonesPileController::_waitPromiseService>());
}

void IntroBonesPileController::Setup(Place transform, IntroBonesPileData data) {
  _data = std::move(data);
  _animator = transform->Get<Animator>();
  VoxlingAttachTransform = TransformUtilities::GetChild(transform, _data.VoxlingAttachPath);
  BonesPileAttachTransform = TransformUtilities::GetChild(transform, _data.BonePileAttachPath);
}

void IntroBonesPileController::AttachBonesPile(Place bonesPileGo) {
  bonesPileGo->SetParent(BonesPileAttachTransform, Keep::LocalPose);
  _spawnPositions = TransformUtilities::GetChild(bonesPileGo, _data.BonesSpawnPositionsParentPath)->Children();
  _attachedBones.clear();
  _bonesRemaining = static_cast<int>(_spawnPositions.size());
}

void IntroBonesPileController::AttachVoxling(Creature voxling) {
  voxling->SetParent(VoxlingAttachTransform);
  _rider = std::move(voxling);
}

IPromise<> IntroBonesPileController::PlayAnimation() {
  _animator->SetTrigger(_data.AnimationTrigger);
  _rider->SetAnimatorTrigger(_data.AnimationTrigger);
  return _waitPromiseService->Run(PileEntranceTime, GameResources::RoutineTag)->Then(this, [this] {
    _rider->SetState(VoxlingState::Finished);
  });
}

Place IntroBonesPileController::GetNextAvailableSpawnPosition() const {
  if (_attachedBones.size() == _spawnPositions.size())
    throw InvalidOperationException(Format("The pile has room for only {0} bones.", _spawnPositions.size()));
  // With two bones attached this is index 2, the third place. It is not reserved: a second call
  // returns the same place until a bone is attached.
  return _spawnPositions[_attachedBones.size()];
}

void IntroBonesPileController::AttachBoneToSpawnPosition(const Bone& bone) {
  // The place must be asked for before the bone is added, as the count of attached bones is its
  // index.
  bone->SetParent(GetNextAvailableSpawnPosition());
  _attachedBones.push_back(bone);
}

Place IntroBonesPileController::GetReturnPositionForBone(const Bone& bone) const {
  auto found = std::ranges::find(_attachedBones, bone);
  // A bone that was never attached gets the place at _bonesRemaining - 1: with 3 remaining, index
  // 2. With 0 remaining the index is out of range and at throws.
  if (found == _attachedBones.end()) return GetNextAvailableReturnPosition();
  return _spawnPositions[found - _attachedBones.begin()];
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bones
