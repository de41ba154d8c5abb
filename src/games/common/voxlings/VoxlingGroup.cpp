/*
 * Moves a set of creatures together and joins their separate promises into one. `SetMembers` fills
 * the set, retires the previous one to the back of a queue and forgets the resting places, which
 * come back either from start spots or with the first walk. Walks and shuffles then read and
 * rewrite that map, which needs an entry for each member before `ShuffleOrder` runs. The
 * celebration takes its creatures from the queue alone, not from the current set.
 */
#include "games/common/voxlings/VoxlingGroup.h"

#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/collections/CollectionUtilities.h"
#include "legacy/util/math/VectorUtilities.h"

using namespace Host;

namespace Ombrel::Games::Common {

constexpr float LongestHesitation = 0.75f, ShuffleSecondsPerUnit = 15;
constexpr Duration ShuffleStagger{0.1}, LineUpTurn{0.01};

void VoxlingGroupBase::Describe(Description<VoxlingGroupBase>& d) {
  d.Mark(Injects<&VoxlingGroupBase::_waitPromiseService>());
}

// The set

void VoxlingGroupBase::SetMembers(std::vector<Member> voxlings) {
  _finishedVoxlings.insert(_finishedVoxlings.end(), _voxlings.begin(), _voxlings.end());
  _voxlings = std::move(voxlings);
  for (auto& voxling : _voxlings) {
    voxling->Dragged.Add({this, &VoxlingGroupBase::OnVoxlingDragged});
    voxling->StateChanged.Add({this, &VoxlingGroupBase::OnVoxlingStateChanged});
  }
  _defaultPositions.clear();
}

void VoxlingGroupBase::OnVoxlingDragged(Ref<Object> sender, Shared<DraggableEventArgs> args) {
  Dragged.Raise(sender, args);
}

void VoxlingGroupBase::OnVoxlingStateChanged(Ref<Object> sender, VoxlingStateChangedArgs args) {
  VoxlingStateChanged.Raise(sender, args);
}

auto VoxlingGroupBase::Members(bool onlyUnplaced) const -> std::vector<Member> {
  auto members = _voxlings;
  if (onlyUnplaced) std::erase_if(members, [](auto& each) { return each->State() == VoxlingState::Placed; });
  return members;
}

// Null comes back only for an empty set, since an unmatched sound falls back to the first member.
auto VoxlingGroupBase::MemberBySound(const std::string& soundId) const -> Member {
  for (auto& voxling : _voxlings)
    if (voxling->SoundId == soundId) return voxling;
  return _voxlings.empty() ? nullptr : _voxlings.front();
}

void VoxlingGroupBase::SetAllDraggablesEnabled(bool toEnable) {
  for (auto& voxling : _voxlings) voxling->SetIsDraggableEnabled(toEnable);
}

void VoxlingGroupBase::SetVoxlingIdleBreaksEnabled(bool toEnable) {
  for (auto& voxling : _voxlings) voxling->SetAreIdleBreaksEnabled(toEnable);
}

void VoxlingGroupBase::SetStatesAll(VoxlingState state) {
  // Goes over the copy from `Members`, because a listener told of the new state may replace the
  // set during the loop.
  for (auto& voxling : Members()) voxling->SetState(state);
}

// Faces

void VoxlingGroupBase::MakeAllLookAt(const Member& targetVoxling, bool onlyUnplacedVoxlings) {
  for (auto& voxling : Members(onlyUnplacedVoxlings))
    if (voxling != targetVoxling) voxling->LookAt(targetVoxling ? targetVoxling->Transform() : nullptr);
}

// Calls `start` for each member before it returns, so the callback itself may capture the caller's
// locals by reference.
IPromise<> VoxlingGroupBase::AllPlay(const std::function<IPromise<>(Member)>& start) const {
  std::vector<IPromise<>> plays;
  for (auto& voxling : Members()) plays.push_back(start(voxling));
  return PromiseUtilities::All(plays);
}

IPromise<> VoxlingGroupBase::MakeVoxlingsPlayExpression(VoxlingExpression expression, bool onlyUnplacedVoxlings,
                                                        bool randomizeTime) {
  std::vector<IPromise<>> plays;
  for (auto& voxling : Members(onlyUnplacedVoxlings)) {
    // Each member draws its own delay, so the group doesn't react in lockstep. The promise covers
    // delay and expression: 0.5 s of waiting before an expression of 1.5 s makes 2 s.
    auto cue = randomizeTime ? Wait(Duration(MathUtilities::GetRandom(0.f, LongestHesitation))) : Promise<>::Resolved();
    plays.push_back(cue->Chain(voxling, &VoxlingControllerBase::PlayExpression, expression));
  }
  return PromiseUtilities::All(plays);
}

IPromise<> VoxlingGroupBase::PlayUnison() {
  return AllPlay([](Member voxling) { return voxling->PlayUnison(); });
}

// Places

Vector3 VoxlingGroupBase::DefaultPositionOf(const Member& voxling) const {
  auto found = _defaultPositions.find(voxling);
  if (found == _defaultPositions.end()) throw KeyNotFoundException("That Voxling has no default position");
  return found->second;
}

void VoxlingGroupBase::SetVoxlingStartingPositions(const Spots& startSpots) {
  if (startSpots.size() < _voxlings.size()) throw ArgumentException("There are more Voxlings than start spots");
  _defaultPositions.clear();
  for (std::size_t i = 0; i < _voxlings.size(); ++i) {
    _voxlings[i]->SetRootPosition(startSpots[i]->Position());
    _defaultPositions[_voxlings[i]] = startSpots[i]->Position();
  }
}

IPromise<> VoxlingGroupBase::MoveVoxlingsToRegionWithZ(std::pair<float, float> zRange) {
  return MoveVoxlingsToDefaultPositions([zRange] { return MathUtilities::GetRandom(zRange.first, zRange.second); });
}

IPromise<> VoxlingGroupBase::MoveVoxlingsToRegionWithZ(float zValue) {
  return MoveVoxlingsToDefaultPositions([zValue] { return zValue; });
}

IPromise<> VoxlingGroupBase::MoveVoxlingsToDefaultPositions(const std::function<float()>& depth) {
  // After `SetMembers` the map is empty and the counts differ, so the places are taken from where
  // the creatures stand now, with only z replaced. Once the places are known, `depth` is not
  // asked, and a call with another z walks to the old ones.
  if (_defaultPositions.size() != _voxlings.size()) {
    _defaultPositions.clear();
    for (auto& voxling : _voxlings)
      _defaultPositions[voxling] = VectorUtilities::WithZ(voxling->RootPosition(), depth());
  }
  return AllPlay([&](Member voxling) {
    return voxling->WalkToTarget(DefaultPositionOf(voxling))->Then(this, [this, walker = Ref(voxling.Get())] {
      // The position reached replaces the one aimed for, so the map matches where the creature
      // stands.
      _defaultPositions[Member(&*walker)] = walker->RootPosition();
    });
  });
}

IPromise<> VoxlingGroupBase::ShuffleOrder(bool forward) {
  std::vector<Vector3> places;
  for (auto& voxling : _voxlings) places.push_back(DefaultPositionOf(voxling));
  CollectionUtilities::RotateElements(places, forward);

  std::vector<IPromise<>> jumps;
  auto cue = Promise<>::Resolved();
  for (std::size_t i = 0; i < _voxlings.size(); ++i) {
    // The new place is stored first, because `JumpToDefaultPosition` looks it up when its turn
    // comes. Each jump starts 0.1 s after the one before, the third thus at 0.2 s.
    _defaultPositions[_voxlings[i]] = places[i];
    jumps.push_back(cue->Chain(this, &VoxlingGroupBase::JumpToDefaultPosition, _voxlings[i]));
    cue = cue->Chain(this, &VoxlingGroupBase::Wait, ShuffleStagger);
  }
  // The set turns the opposite way from the places. If places 1 2 3 became 2 3 1, then A B C stand
  // at 2, 3 and 1, and their order by place is C A B.
  return PromiseUtilities::All(jumps)->Then(
      this, [this, forward] { CollectionUtilities::RotateElements(_voxlings, !forward); });
}

IPromise<> VoxlingGroupBase::JumpToDefaultPosition(Member voxling) {
  auto place = DefaultPositionOf(voxling);
  // The distance sets both the power of the jump and its length: 0.1 units give a power of 0.1
  // and, at 15 s per unit, 1.5 s.
  float distance = glm::distance(voxling->RootPosition(), place);
  voxling->SetIsRigidBodyEnabled(false);
  auto jump = voxling->JumpToTarget(place, distance, Duration(ShuffleSecondsPerUnit * distance));
  return jump->Chain(this, [this, voxling, place] {
    voxling->SetIsRigidBodyEnabled(true);
    return SettleAfterShuffle(voxling, place);
  });
}

void VoxlingGroupBase::MoveFinishedVoxlingsToCelebrationSequence(const Spots& transforms, const Spots& startSpots) {
  // With 5 finished creatures and 3 spots, the oldest 3 leave the queue and 2 stay for a later
  // call. Start spots, if given, must cover the whole row, or `at` throws.
  int size = static_cast<int>(std::min(transforms.size(), _finishedVoxlings.size()));
  std::vector<Member> row(_finishedVoxlings.begin(), _finishedVoxlings.begin() + size);
  _finishedVoxlings.erase(_finishedVoxlings.begin(), _finishedVoxlings.begin() + size);
  if (row.empty()) return;

  std::vector<IPromise<>> arrivals;
  for (int i = 0; i < size; ++i) {
    auto& voxling = row[i];
    voxling->SetActive(true);
    voxling->SetCelebrationGroupSize(size);
    voxling->SetAnimatorLinkPosition(i);
    if (!startSpots.empty()) voxling->SetRootPosition(startSpots.at(i)->Position());
    auto walk = voxling->WalkToTarget(transforms[i]->Position());
    arrivals.push_back(
        walk->Chain(Ref(voxling.Get()), &VoxlingControllerBase::RotateToValue, transforms[i]->Rotation(), LineUpTurn));
  }
  // Holds `row` by value, since the queue has let go of these creatures. None celebrates until the
  // last has arrived and turned.
  PromiseUtilities::All(arrivals)->Then(this, [this, row] {
    OnLinedUp();
    for (auto& voxling : row) voxling->SetState(VoxlingState::Celebrating);
  });
}

}  // namespace Ombrel::Games::Common
