#pragma once
#include "games/common/voxlings/VoxlingControllerBase.h"

namespace Ombrel::Games::Common {

// The creatures of a round as one: it passes their events on, knows where each rests, and moves them together.
// Earlier sets queue up for the celebration. Games use `VoxlingGroup`, which knows their class.
class VoxlingGroupBase : public Host::Object {
 public:
  using Member = Host::Shared<VoxlingControllerBase>;
  using Spots = std::vector<Host::Ref<Host::SceneObject>>;

  static void Describe(Host::Description<VoxlingGroupBase>& d);

  Ombrel::Keldra::Reading::Ui::Draggables::DraggableEvent Dragged;
  VoxlingStateEvent VoxlingStateChanged;

  const Host::OrderedMap<Member, Host::Vector3>& DefaultPositions() const { return _defaultPositions; }
  Host::Vector3 DefaultPositionOf(const Member& voxling) const;  // an error for one that has none
  void SetVoxlingStartingPositions(const Spots& startSpots);     // at least one for each

  void SetAllDraggablesEnabled(bool toEnable);
  void SetVoxlingIdleBreaksEnabled(bool toEnable);
  void SetStatesAll(VoxlingState state);
  void MakeAllLookAt(const Member& targetVoxling, bool onlyUnplacedVoxlings);  // none stops it
  IPromise<> MakeVoxlingsPlayExpression(VoxlingExpression expression, bool onlyUnplacedVoxlings, bool randomizeTime);
  IPromise<> PlayUnison();

  // They walk to where they rest. The depth counts only if they have no such places yet.
  IPromise<> MoveVoxlingsToRegionWithZ(std::pair<float, float> zRange);
  IPromise<> MoveVoxlingsToRegionWithZ(float zValue);

  // Each jumps to the place of the one before it, or behind it; afterwards the set is in the order of its places again.
  IPromise<> ShuffleOrder(bool forward = true);

  // The oldest of the finished ones, as many as are left, walk to the spots and celebrate there. With start spots
  // they set out from those.
  void MoveFinishedVoxlingsToCelebrationSequence(const Spots& transforms, const Spots& startSpots = {});

 protected:
  virtual std::string WaitTag() const { return ""; }
  virtual IPromise<> SettleAfterShuffle(Member voxling, Host::Vector3 place) { return voxling->WalkToTarget(place); }
  virtual void OnLinedUp() {}  // just before they celebrate

  void SetMembers(std::vector<Member> voxlings);
  std::vector<Member> Members(bool onlyUnplaced = false) const;
  Member MemberBySound(const std::string& soundId) const;
  IPromise<> AllPlay(const std::function<IPromise<>(Member)>& start) const;

 private:
  IPromise<> Wait(Host::Duration time) { return _waitPromiseService->Run(time, WaitTag()); }
  IPromise<> MoveVoxlingsToDefaultPositions(const std::function<float()>& depth);
  IPromise<> JumpToDefaultPosition(Member voxling);
  void OnVoxlingDragged(Host::Ref<Host::Object> sender, Host::Shared<DraggableEventArgs> args);
  void OnVoxlingStateChanged(Host::Ref<Host::Object> sender, VoxlingStateChangedArgs args);

  Host::Injected<IWaitPromiseService> _waitPromiseService;
  std::vector<Member> _voxlings;
  std::deque<Member> _finishedVoxlings;
  Host::OrderedMap<Member, Host::Vector3> _defaultPositions;
};

// A game's `VoxlingsGroupController`, or its base.
template <std::derived_from<VoxlingControllerBase> TVoxling>
class VoxlingGroup : public VoxlingGroupBase {
 public:
  using Voxlings = std::vector<Host::Shared<TVoxling>>;

  void SetVoxlings(const Voxlings& voxlings) { SetMembers({voxlings.begin(), voxlings.end()}); }
  Voxlings GetAllVoxlings() const { return Typed(Members()); }
  Voxlings GetUnplacedVoxlings() const { return Typed(Members(/*onlyUnplaced=*/true)); }
  // The first of the set, if none says that.
  Host::Shared<TVoxling> GetVoxlingBySound(const std::string& soundId) const {
    return MemberBySound(soundId).template As<TVoxling>();
  }

 private:
  static Voxlings Typed(const std::vector<Member>& members) {
    Voxlings voxlings;
    for (auto& each : members) voxlings.push_back(each.template As<TVoxling>());
    return voxlings;
  }
};

}  // namespace Ombrel::Games::Common
