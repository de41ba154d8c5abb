#pragma once
#include "games/dog/bones/Bone.h"
#include "games/dog/voxlings/Voxling.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bones {

// The bones of a level as one: it passes their drags on, and switches those that have not been eaten.
class BonesGroupController final : public Host::Object {
 public:
  Ui::Draggables::DraggableEvent Dragged;

  void SetBones(std::vector<Bone> bones);
  Host::Vector3 DefaultPosition() const { return _defaultPosition; }  // where the first lay then

  Bone GetRandomIdleBone() const;
  Bone GetTopIdleBone() const;  // the last that is idle, or else the first of all

  void SetAllDraggablesEnabled(bool toEnable);
  void SetAllKinematic(bool isKinematic);
  void SetAllStates(BoneState state);  // of the eaten ones too

 private:
  void OnBoneDragged(Sender bone, Host::Shared<DraggableEventArgs> args) { Dragged.Raise(bone, args); }

  std::vector<Bone> _bones;
  Host::Vector3 _defaultPosition{0};
};

struct IntroBonesPileData {
  static void Describe(Host::Description<IntroBonesPileData>& d);

  std::string VoxlingAttachPath, BonePileAttachPath;  // below the holder
  std::string BonesSpawnPositionsParentPath;          // below the pile
  std::string AnimationTrigger;                       // of the holder and of the creature
};

// The pile, which a creature brings in at the level's start. It knows the place of each bone.
class IntroBonesPileController final : public Host::Object {
 public:
  static void Describe(Host::Description<IntroBonesPileController>& d);

  Place BonesPileAttachTransform, VoxlingAttachTransform;

  void Setup(Place transform, IntroBonesPileData data);
  void AttachBonesPile(Place bonesPileGo);
  void AttachVoxling(Creature voxling);
  IPromise<> PlayAnimation();  // after which the creature has gone

  Place GetNextAvailableSpawnPosition() const;  // an error if the pile is full
  void AttachBoneToSpawnPosition(const Bone& bone);

  void UpdateBonesRemainingCount() { --_bonesRemaining; }
  Place GetNextAvailableReturnPosition() const { return _spawnPositions.at(_bonesRemaining - 1); }
  Place GetReturnPositionForBone(const Bone& bone) const;

 private:
  Host::Injected<IWaitPromiseService> _waitPromiseService;
  IntroBonesPileData _data;
  Host::Ref<Host::Animator> _animator;
  std::vector<Place> _spawnPositions;
  std::vector<Bone> _attachedBones;  // in the order of their places
  Creature _rider;
  int _bonesRemaining = 0;
};

using IBonesGroupController = BonesGroupController;
using IIntroBonesPileController = IntroBonesPileController;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bones
