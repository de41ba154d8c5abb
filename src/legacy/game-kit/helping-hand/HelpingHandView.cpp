/*
 * Shows a hand in the scene, pops it up, leads it along points and hides it again, with tweens and
 * gestures. A pop and a demonstration can run side by side, and each has its own promise member
 * through which it is stopped. Both sequences belong to the hand's child, so killing the hand's
 * own tweens doesn't end them. OnReady has to run before the setters, since it fetches the child
 * and the fit they write to.
 */
#include "legacy/game-kit/helping-hand/HelpingHandView.h"

#include "host/tweens/Tweens.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/game-kit/helping-hand/HelpingHandAnimationManager.h"
#include "legacy/game-kit/helping-hand/HelpingHandFit.h"
#include "legacy/game-kit/helping-hand/HelpingHandShadow.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::HelpingHand {
namespace {

using Gesture = HelpingHandAnimationManager::Gesture;

constexpr Duration PulseBulgeDuration = 0.16s, PulseShrinkDuration = 0.08s, PulseRevertDuration = 0.08s;
constexpr Duration PulseTotalDuration = PulseBulgeDuration + PulseShrinkDuration + PulseRevertDuration;
constexpr Duration GraspDuration = 1.42s;  // of the drag gesture, before the hand sets out
constexpr Duration LingerDuration = 0.1s;
const Vector3 PulseMaxScale{1.2f, 1.2f, 1}, PulseMinScale{0.8f, 0.8f, 1};
const Vector3 DefaultOffset{0.0608f, -0.0329f, -0.0219f};

// Empties the member before asking, so code that runs during the cancelling finds nothing there to
// cancel again.
void Cancel(IPromise<>& movement) {
  if (auto promise = std::exchange(movement, nullptr)) promise->RequestCancel();
}

}  // namespace

void HelpingHandView::Describe(Description<HelpingHandView>& d) {
  d.Bases<View<>>()
      .Mark(InjectReference(&HelpingHandView::_sceneObject))
      .Mark(InjectReference(&HelpingHandView::Camera, "Camera"));
}

void HelpingHandView::OnReady() {
  _offsetTransform = _sceneObject->Child(0);
  _fit = _sceneObject->Get<HelpingHandFit>();
  // The resets need the two references above. The second also leaves the hand inactive at scale
  // zero, unseen until it is shown.
  ResetPointOffset();
  ResetScaleOffset();
  _sceneObject->SurviveSceneLoads();
}

void HelpingHandView::Dispose() {
  if (_sceneObject) _sceneObject->DestroyNow();
}

void HelpingHandView::SetPointOffset(Vector3 offset) { _offsetTransform->SetLocalPosition(offset); }

void HelpingHandView::ResetPointOffset() { SetPointOffset(DefaultOffset); }

void HelpingHandView::OverrideRotation(float degreesAroundZ) { _sceneObject->SetLocalAngles({0, 0, degreesAroundZ}); }

// Hides the hand at once, without a tween. The new scale is only stored; the next pulse brings the
// hand up to it.
void HelpingHandView::SetScaleOffset(Vector3 scale) {
  _scaleOffset = scale;
  _fit->HandScale = scale.y;
  _sceneObject->SetLocalScale(Vector3(0));
  _sceneObject->SetActive(false);
}

IPromise<> HelpingHandView::Show(bool continuePulsing) { return Show(_sceneObject->Position(), continuePulsing); }

IPromise<> HelpingHandView::Show(Vector3 worldPoint, bool continuePulsing) {
  // Keeps a shrink left over from an earlier Hide from switching the hand off when it ends.
  _showHideFlag = true;
  _sceneObject->SetActive(true);
  Cancel(_popPromise);
  ShadowManager->Initialize();
  _sceneObject->SetPosition(worldPoint);

  TweenSequence pop;
  if (!continuePulsing) pop.Call([gestures = AnimationManager] { gestures->PlayGesture(Gesture::Point); });
  pop.Then(Pulse());
  if (continuePulsing) pop.Call([gestures = AnimationManager] { gestures->PlayGesture(Gesture::Tap); });

  _popPromise = PromiseOf(pop);
  // Clears whatever still tweens the hand once the pop is over. A demonstration beside it belongs
  // to the child and goes on.
  pop.OnComplete([hand = _sceneObject, promise = _popPromise] {
    Tweens::KillAllOf(hand);
    promise->Resolve();
  });
  return _popPromise;
}

// The factors multiply the scale offset: with an offset of 2 the hand goes to 2.4, then 1.6, then
// 2 in x and y. Rest reads the offset again, so a change made meanwhile wins.
TweenSequence HelpingHandView::Pulse() {
  return TweenSequence()
      .Then(Tweens::Scale(_sceneObject, PulseMaxScale * _scaleOffset, PulseBulgeDuration))
      .Then(Tweens::Scale(_sceneObject, PulseMinScale * _scaleOffset, PulseShrinkDuration))
      .Then(Tweens::Scale(_sceneObject, _scaleOffset, PulseRevertDuration))
      .Call({this, &HelpingHandView::Rest});
}

void HelpingHandView::Rest() {
  _sceneObject->SetLocalScale(_scaleOffset);
  _sceneObject->SetActive(true);
}

// The promise returned is already resolved while the shrink still runs. An inactive hand is just
// stopped.
IPromise<> HelpingHandView::Hide() {
  StopAllMovement();
  if (_sceneObject->IsActive()) {
    _showHideFlag = false;
    Tweens::Scale(_sceneObject, 0, PulseTotalDuration).OnComplete({this, &HelpingHandView::OnShrunk});
  }
  return Promise<>::Resolved();
}

void HelpingHandView::OnShrunk() {
  if (!_showHideFlag) _sceneObject->SetActive(false);
}

// The cancels end the two sequences and fail their promises. The last line ends tweens that belong
// to the hand itself, such as a shrink.
void HelpingHandView::StopAllMovement() {
  AnimationManager->StopGestures();
  Cancel(_movementPromise);
  Cancel(_popPromise);
  Tweens::KillAllOf(_sceneObject);
}

IPromise<> HelpingHandView::TweenTo(Vector3 to, Duration duration, bool isLooping) {
  return TweenFromTo(_sceneObject->Position(), to, duration, isLooping, true);
}

IPromise<> HelpingHandView::TweenFromTo(Vector3 from, Vector3 to, Duration duration, bool isLooping,
                                        bool continuePulsing) {
  _sceneObject->SetActive(true);
  StopAllMovement();
  Show(false);

  auto grasp = [self = Shared(this), from, continuePulsing] {
    self->_sceneObject->SetPosition(from);
    if (continuePulsing) self->Pulse().For(self->_sceneObject);
    self->AnimationManager->PlayGesture(Gesture::Drag);
  };
  // A move of 1s makes a round of 2.52s: 1.42s of grasping, 1s of moving and 0.1s of lingering.
  // Each further round puts the hand back at the start.
  auto setOut = [hand = _sceneObject, to, duration] { Tweens::Move(hand, to, duration); };
  return Demonstrate(TweenSequence().Call(grasp).Wait(GraspDuration).Call(setOut).Wait(duration + LingerDuration),
                     isLooping);
}

IPromise<> HelpingHandView::TweenMultiplePoints(const std::vector<Vector3>& points, Duration duration, bool isLooping) {
  // Checked before anything is stopped, so a call with too few points leaves a running
  // demonstration alone.
  if (points.size() < 2) {
    Log::Error("You must have at least 2 poitns!");
    return Promise<>::Resolved();
  }
  _sceneObject->SetActive(true);
  StopAllMovement();

  auto grasp = [self = Shared(this), start = points.front()] {
    self->Show(start, false);
    self->AnimationManager->PlayGesture(Gesture::Drag);
  };
  auto steps = TweenSequence().Call(grasp).Wait(GraspDuration);

  double pathLength = 0;
  for (std::size_t i = 1; i < points.size(); ++i) pathLength += glm::distance(points[i - 1], points[i]);
  // The points all coincide, so sharing out the time would divide by zero; the hand waits instead.
  if (pathLength == 0) return Demonstrate(steps.Wait(duration), isLooping);
  // Each leg gets time by its length: for points at x = 0, 3 and 4 and a duration of 2s, the legs
  // take 1.5s and 0.5s.
  for (std::size_t i = 1; i < points.size(); ++i)
    steps.Then(Tweens::Move(_sceneObject, points[i], duration * glm::distance(points[i - 1], points[i]) / pathLength));
  return Demonstrate(steps, isLooping);
}

IPromise<> HelpingHandView::Demonstrate(const TweenSequence& steps, bool isLooping) {
  _movementPromise = PromiseOf(steps);
  // An endless demonstration doesn't complete, so its promise ends by being cancelled. The
  // captured self keeps the view alive for as long as the callback is held.
  steps.Late().Repeated(isLooping ? Tween::Endless : 1).OnComplete([self = Shared(this), promise = _movementPromise] {
    self->_movementPromise = nullptr;  // or hiding would count as stopping it
    self->Hide();
    promise->Resolve();
  });
  return _movementPromise;
}

// The movement belongs to the hand's child: so it ends with the hand, but is spared when the hand's tweens are killed.
IPromise<> HelpingHandView::PromiseOf(const Tween& movement) {
  movement.For(_offsetTransform);
  auto promise = Make<Promise<>>();
  promise->CancelRequested.Add([hand = _sceneObject, movement](IPromise<> cancelled, auto) {
    movement.Kill();
    if (hand) Tweens::KillAllOf(hand);
    cancelled->Fail(PromiseCanceledException());
  });
  return promise;
}

void HelpingHandView::Pause() { AnimationManager->Pause(); }

void HelpingHandView::Resume() { AnimationManager->Resume(); }

}  // namespace Ombrel::Keldra::Reading::HelpingHand
