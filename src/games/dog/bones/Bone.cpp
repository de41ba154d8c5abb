/*
 * Moves a bone, keeps its physics in step with its state, and makes new bones from a template. A
 * jump or a path is a tween tied to one promise: BeginMove fails the promise still open and makes
 * the next, and the end of the tween resolves it, so a bone has one open move at most. The
 * controller adds dragging and the shadow, and the factory builds model, view and controller
 * together, singly or as a timed series.
 */
#include "games/dog/bones/Bone.h"

#include "host/frame/Frames.h"
#include "host/tweens/Tweens.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/math/VectorUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bones {

constexpr float WobbleDegrees = 16, ShortestStep = 1e-5f;

void BoneView::Describe(Description<BoneView>& d) { d.Bases<View>().Mark(InjectReference(&BoneView::Transform)); }

void BoneView::OnReady() {
  _rigidBody = Transform->Get<Body>();
  Model()->StateChanged.Add({this, &BoneView::OnStateChanged});
}

void BoneView::OnStateChanged(Sender, BoneStateChangedArgs args) {
  using enum BoneState;
  if (args.State < Idle || args.State > Consumed)
    throw ArgumentException(Format("args.State {0} is not defined.", static_cast<int>(args.State)));
  // Held, FeedReady and Consumed make the body kinematic, so that forces do not move the bone
  // meanwhile.
  SetIsKinematic(args.State != Idle);
  if (args.State == Consumed) Transform->SetActive(false);
}

void BoneView::SetIsKinematic(bool isKinematic) {
  if (_rigidBody) _rigidBody->SetKinematic(isKinematic);
}

void BoneView::SetMaterial(Shared<Material> material) {
  Transform->GetBelow<MeshRenderer>()->SetMaterial(std::move(material));
}

void BoneView::StopMoving(const std::string& reason) {
  // The tween goes first: were it to complete after _movement is emptied, EndMove would call
  // Resolve on null.
  _tween.Kill();
  if (auto movement = std::exchange(_movement, nullptr)) movement->Fail(Exception(reason));
}

IPromise<> BoneView::BeginMove() {
  StopMoving("Jump could not be finished.");
  _movement = Make<Promise<>>();
  return _movement;
}

IPromise<> BoneView::JumpToTarget(Vector3 target, float jumpStrength, Duration jumpDuration) {
  auto movement = BeginMove();
  _tween = Tweens::Jump(Transform, target, jumpStrength, jumpDuration).With(Ease::Linear);
  // Completion leads to Wobble and not to EndMove, so the promise stays open through the wobble: a
  // jump of 0.5 s resolves after about 0.9 s.
  _tween.OnComplete({this, &BoneView::Wobble});
  return movement;
}

void BoneView::Wobble() {
  // Kept in _tween so that StopMoving can end the wobble just as it ends the jump.
  _tween = Tweens::PunchRotation(Transform, {0, 0, WobbleDegrees}, 0.4s).OnComplete({this, &BoneView::EndMove});
}

IPromise<> BoneView::MoveAlongPath(std::vector<Vector3> wayPoints, Duration moveDuration) {
  auto movement = BeginMove();
  _lastPosition = Transform->Position();
  _timeOnPath = {};
  _tween = Tweens::Follow(Transform, std::move(wayPoints), moveDuration, {.IsCurved = true}).With(Ease::InOutQuad);
  _tween.OnUpdate({this, &BoneView::TurnAlongPath}).OnComplete({this, &BoneView::EndMove});
  return movement;
}

// The longer it has been on its way, the more readily it turns.
void BoneView::TurnAlongPath() {
  _timeOnPath += The<Frames>().Delta();
  auto step = Transform->Position() - std::exchange(_lastPosition, Transform->Position());
  // Normalising a step of length zero would divide by zero, so a bone that stands still passes on
  // a zero direction.
  auto direction = glm::length(step) > ShortestStep ? glm::normalize(step) : Vector3(0);
  auto rotation = Transform->Rotation();
  auto ahead = VectorUtilities::RotationWithXLookingAt(direction, rotation * Vector3(0, 1, 0));
  // At a count of 0.25 the bone turns a quarter of the remaining angle in this update; from 1 on
  // it takes the heading at once. The cap keeps slerp from turning past it.
  float part = std::min(static_cast<float>(_timeOnPath.count()), 1.f);
  Transform->SetRotation(glm::normalize(glm::slerp(rotation, ahead, part)));
}

void BoneController::Describe(Description<BoneController>& d) {
  d.Bases<Controller>().Mark(Injects<&BoneController::_draggableFactory, &BoneController::_shadowFactory>());
}

void BoneController::OnReady() {
  auto root = View()->Transform;
  _draggable = _draggableFactory->CreateDefault(root);
  _draggable->Dragged.Add({this, &BoneController::OnDragged});
  Collider = root->Get<Host::Collider>();
  View()->Shadow = _shadowFactory->Create(root, Make<ShadowModel>(Model()->ShadowViewData), /*isRound=*/false);
  View()->Shadow->SetIsEnabled(true);
}

IPromise<> BoneController::MoveAlongPath(std::vector<Vector3> wayPoints, Duration moveDuration) {
  // Remembered so that a bone whose shadow was already off is not given one at the end of the
  // path.
  bool hadShadow = View()->Shadow->IsEnabled();
  View()->Shadow->SetIsEnabled(false);
  return View()->MoveAlongPath(std::move(wayPoints), moveDuration)->Then(this, [this, hadShadow] {
    View()->Shadow->SetIsEnabled(hadShadow);
  });
}

void BoneFactory::Describe(Description<BoneFactory>& d) {
  d.Bases<CopyingFactory>().Mark(Injects<&BoneFactory::_waitPromiseService>());
}

void BoneFactory::Setup(Place objectTemplate, Place containerTransform, ShadowViewData shadowViewData,
                        Shared<Material> material) {
  SetOriginal(std::move(objectTemplate), std::move(containerTransform), std::move(material));
  _shadowViewData = std::move(shadowViewData);
}

Bone BoneFactory::Create(Vector3 spawnLocation, Quaternion spawnRotation) {
  auto root = Copy({.Position = spawnLocation, .Rotation = spawnRotation});
  return Build<IBoneController, IBoneView>(root, Make<BoneModel>(_shadowViewData));
}

IPromise<std::vector<Bone>> BoneFactory::Create(const std::vector<Vector3>& spawnLocations,
                                                const std::vector<Quaternion>& spawnRotations, Duration spawnDelay) {
  // The list is shared because the steps need it after this method has returned.
  auto bones = std::make_shared<std::vector<Bone>>();
  auto spawn = [this, bones, spawnDelay](Vector3 location, Quaternion rotation) {
    bones->push_back(Create(location, rotation));
    // The wait follows each bone, the last one too: three bones at 0.2 s take about 0.6 s.
    return _waitPromiseService->Run(spawnDelay, GameResources::RoutineTag);
  };
  Promise<>::Factories steps;
  // The steps are only collected here, so if there are fewer rotations than locations, at throws
  // before the first bone is made. Surplus rotations are ignored.
  for (std::size_t i = 0; i < spawnLocations.size(); ++i)
    steps.push_back({this, spawn, spawnLocations[i], spawnRotations.at(i)});
  return PromiseUtilities::Sequence(steps)->Then([bones] { return *bones; });
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bones
