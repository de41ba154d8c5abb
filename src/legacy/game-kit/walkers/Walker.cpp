/*
 * Plays walks as a chain of hops, driven once a frame by WalkerUpdateService. Start plans the
 * first hop and registers the walker; from then on UpdateWalker either advances the hop in
 * progress, plans the next or completes the walk. Within a hop one clock runs through the three
 * phases, and SetWalkState announces each change. WalkerFactory supplies a missing style and sets
 * the target before it starts a walk, because planning reads both at once.
 */
#include "legacy/game-kit/walkers/Walker.h"

#include "host/physics/Collider.h"
#include "host/physics/Physics.h"
#include "legacy/game-kit/ControllerLifetime.h"
#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::PathFinding {

using enum PathFinding::WalkState;

static const Vector3 Up{0, 1, 0};
constexpr float LiftHeight = 0.5f;
// Bounds the search in LiftedClear to 500 units upward.
constexpr int MostLifts = 1000;

// The shorter way.
static Quaternion Blend(Quaternion from, Quaternion to, float part) {
  // A quaternion and its negative are the same rotation; a negative dot product means that the
  // blend would take the long way round.
  if (glm::dot(from, to) < 0) to = -to;
  // The weighted sum of two unit quaternions is in general shorter than 1, and a rotation needs
  // length 1.
  return glm::normalize(from * (1 - part) + to * part);
}

// The walk

void WalkerController::Describe(Description<WalkerController>& d) {
  d.Bases<Controller>().Mark(Injects<&WalkerController::_walkerUpdateService>());
}

void WalkerController::OnReady() {
  auto& life = *View()->EngineLifeCycleComponent;
  life.Enabled.Add({this, &WalkerController::OnOwnerEnabled});
  life.Disabled.Add({this, &WalkerController::OnOwnerDisabled});
  KeepUntilDestroyed(this, life, &WalkerController::Unregister);
}

void WalkerController::OnOwnerEnabled(Ref<Object>, EventArgs) {
  // A hidden walker keeps its clock and its hop, so it goes on where it was. One whose walk is
  // over must not return to the list: its last step is still final, and it would complete again.
  if (_isWalking && _walkerUpdateService) _walkerUpdateService->AddWalker(this);
}

void WalkerController::Unregister() {
  if (_walkerUpdateService) _walkerUpdateService->RemoveWalker(this);
}

void WalkerController::Start(bool shouldResetCompletedListeners) {
  if (shouldResetCompletedListeners) ResetWalkCompletedListeners();
  // Reads TargetPosition and the style at once, so both must be set before. A walk under way is
  // planned anew from the present position.
  ProcessNextStep();
  _isWalking = true;
  _walkerUpdateService->AddWalker(this);
}

void WalkerController::Stop() {
  _isWalking = false;
  // The walker stays registered, but UpdatePosition has no branch for this state, so it no longer
  // moves.
  SetWalkState(WalkCancelled);
}

// A completed walk is over before anybody hears of it, so that a listener can begin the next.
void WalkerController::SetWalkState(PathFinding::WalkState state) {
  // Kept apart from _walkState, which a StateUpdated listener changes if it starts the next walk;
  // WalkCompleted is still raised for this one.
  bool isCompleted = state == PathFinding::WalkState::WalkCompleted;
  _walkState = state;
  if (isCompleted) {
    _isWalking = false;
    Unregister();
  }
  auto args = WalkStateUpdatedArgs::GetDefault(state);
  StateUpdated.Raise(this, args);
  if (isCompleted) WalkCompleted.Raise(this, args);
}

// Planning a hop

void WalkerController::ProcessNextStep() {
  SetWalkState(PreJump);
  auto& style = *Model()->ActiveWalkStyle;
  float length = style.StepDistance * MathUtilities::GetRandom(style.GlobalVariance.x, style.GlobalVariance.y);
  auto start = View()->Position();
  // With a length of 2 and a target 3 away the first hop is not final, but the second is, with 1
  // left. A length of 0 or less is final too as long as the cutoff is not negative, so the walk
  // cannot stall.
  bool isFinal = length >= glm::distance(start, TargetPosition) || length <= style.MinCutoffDistance;

  // The drawn length is also the maximum, so a full hop on even ground gets the full height and a
  // shorter last one less.
  _currentStep = StepInfo(start, GetStepTargetPosition(length, isFinal), length, style, isFinal, false);
  _lastRotation = View()->Rotation();
  _currentDelayTime = 0;
  _isStepInProgress = true;
}

Vector3 WalkerController::GetStepTargetPosition(float stepDistance, bool isFinal) const {
  auto start = View()->Position();
  // At the target the direction has no length to normalize; such a hop counts as final and takes
  // the first branch.
  auto end = isFinal ? TargetPosition : start + glm::normalize(TargetPosition - start) * stepDistance;
  if (!ShouldUsePhysicsSafeTarget) return end;
  // Only a hop on the way is lifted out of obstacles; the last one just drops from the target.
  return SurfaceBelow(isFinal ? end : LiftedClear(end));
}

Vector3 WalkerController::LiftedClear(Vector3 point) const {
  // From y = 0 inside a box with its top at 0.7, two lifts lead to 1. After the last lift the
  // point is returned even if it still overlaps.
  for (int lifts = 0; lifts < MostLifts && !The<Physics>().Overlapping(point, 0).empty(); ++lifts)
    point += Up * LiftHeight;
  return point;
}

Vector3 WalkerController::SurfaceBelow(Vector3 point) const {
  for (auto& hit : The<Physics>().CastAll({point, -Up}))
    if (!hit.Collider->Owner().IsWithin(*View()->Transform)) return hit.Point;
  return point;
}

// Its phases

void WalkerController::UpdatePosition(float deltaTime) {
  _currentDelayTime += deltaTime;
  if (_walkState == PreJump)
    UpdatePreJump();
  else if (_walkState == InJump)
    UpdateInJump();
  else if (_walkState == PostJump)
    UpdatePostJump();
}

void WalkerController::UpdatePreJump() {
  ShowAnimation(WalkAnimationState::InJump);
  // Comes before the rotation, because it sets the clock back to the end of the phase; the part is
  // then exactly 1 and the turn is complete.
  if (ReachesEndAt(_currentStep.Delays.x)) SetWalkState(InJump);
  View()->SetRotation(Blend(_lastRotation, _currentStep.TargetRotation, PartOfPhase(0, _currentStep.Delays.x)));
}

void WalkerController::UpdateInJump() {
  // As before the jump, the clock is cut first, so the last position in the air is the planned
  // end.
  if (ReachesEndAt(_currentStep.Delays.y)) SetWalkState(PostJump);
  View()->SetPosition(_currentStep.PositionAt(PartOfPhase(_currentStep.Delays.x, _currentStep.Delays.y)));
}

void WalkerController::UpdatePostJump() {
  ShowAnimation(WalkAnimationState::PostLanding);
  if (ReachesEndAt(_currentStep.Delays.z)) {
    // The state stays PostJump; in the next frame UpdateWalker sees the flag and decides between
    // another hop and completion.
    _isStepInProgress = false;
    _lastRotation = _currentStep.TargetRotation;
  }
  // A hop that another follows keeps its heading. At the end of the rest the part is 1, which
  // gives exactly NoRotation.
  if (IsFinalStep() || !_isWalking)
    View()->SetRotation(Blend(_lastRotation, NoRotation, PartOfPhase(_currentStep.Delays.y, _currentStep.Delays.z)));
}

// The clock stops there; the rest of the frame's time is dropped.
bool WalkerController::ReachesEndAt(float delay) {
  if (_currentDelayTime < delay) return false;
  _currentDelayTime = delay;
  return true;
}

float WalkerController::PartOfPhase(float begin, float end) const {
  // A phase without duration counts as done, which also avoids dividing by zero.
  return end > begin ? std::clamp((_currentDelayTime - begin) / (end - begin), 0.f, 1.f) : 1;
}

void WalkerController::ShowAnimation(WalkAnimationState state) {
  // The phases call this every frame; without the comparison the trigger would fire again each
  // time.
  if (View()->AnimationState() != state) View()->SetAnimationState(state);
}

// All walkers

void WalkerUpdateService::Describe(Description<WalkerUpdateService>& d) {
  d.Mark(Injects<&WalkerUpdateService::_updateService>());
}

void WalkerUpdateService::SetIsPaused(bool value) {
  _isPaused = value;
  for (auto& walker : _walkers) walker->SetPaused(value);
}

void WalkerUpdateService::AddWalker(Walker walker) {
  // A walker listed twice would be advanced twice a frame and hop at double speed.
  if (std::ranges::count(_walkers, walker) == 0) _walkers.push_back(std::move(walker));
  RefreshSubscription();
}

void WalkerUpdateService::RemoveWalker(const Walker& walker) {
  std::erase(_walkers, walker);
  RefreshSubscription();
}

void WalkerUpdateService::RemoveAllWalkers() {
  _walkers.clear();
  RefreshSubscription();
}

void WalkerUpdateService::RefreshSubscription() {
  if (!_updateService) return;
  // Removing before adding keeps it at one subscription however often this runs, and at none when
  // the list is empty.
  _updateService->OnUpdate().Remove({this, &WalkerUpdateService::UpdateWalkers});
  if (!_walkers.empty()) _updateService->OnUpdate().Add({this, &WalkerUpdateService::UpdateWalkers});
}

// By index: walkers come and go meanwhile. The one behind a walker that leaves misses this frame.
void WalkerUpdateService::UpdateWalkers(float deltaTime) {
  // The subscription stays, but no time reaches the hop clocks, so hops resume where they stood.
  if (_isPaused) return;
  for (std::size_t i = 0; i < _walkers.size(); ++i) UpdateWalker(_walkers[i], deltaTime);
}

// Taken by value: completion erases the walker from _walkers while this still runs, and a
// reference into the vector would dangle.
void WalkerUpdateService::UpdateWalker(Walker walker, float deltaTime) {
  if (walker->IsStepInProgress()) return walker->UpdatePosition(deltaTime);
  if (!walker->IsWalking()) return;
  if (walker->IsFinalStep())
    walker->SetWalkState(PathFinding::WalkState::WalkCompleted);
  else
    walker->ProcessNextStep();
}

Shared<WalkerController> WalkerFactory::Create(Ref<SceneObject> owner, Shared<WalkerModel> model) {
  // The drawn style is stored in the model, so another walker made from the same model gets it
  // too.
  if (!model->ActiveWalkStyle) model->SetWalkStyle(CollectionUtilities::RandomElement(_normalStyles));
  return Build<IWalkerController, IWalkerView>(owner, model);
}

Shared<WalkerController> WalkerFactory::Create(Ref<SceneObject> owner, Ref<SceneObject> target, bool walkAtStart,
                                               Shared<WalkerModel> model) {
  // Position and rotation are read once; a target that moves later is not followed.
  return Create(owner, target->Position(), target->Rotation(), walkAtStart, model);
}

Shared<WalkerController> WalkerFactory::Create(Ref<SceneObject> owner, Vector3 targetPosition,
                                               Quaternion targetRotation, bool walkAtStart, Shared<WalkerModel> model) {
  auto walker = Create(owner, model);
  walker->TargetPosition = targetPosition;
  walker->TargetRotation = targetRotation;
  // The first PreJump is raised in here, before the caller has the walker and can listen.
  if (walkAtStart) walker->Start(false);
  return walker;
}

}  // namespace Ombrel::Keldra::Reading::PathFinding
