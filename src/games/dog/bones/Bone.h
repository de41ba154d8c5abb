/*
 * Splits a bone into a model with its state, a view with its body and tweens, and a controller
 * through which other code handles it. SetState changes the model, whose event the view answers by
 * switching physics or hiding the bone. Drags come the other way, from the draggable out through
 * the controller's Dragged event. The factory puts these parts together around a copy of a scene
 * object.
 */
#pragma once
#include "games/dog/props/PropFactory.h"
#include "games/dog/props/StateModel.h"
#include "host/physics/Body.h"
#include "host/physics/Collider.h"
#include "host/tweens/Tween.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/View.h"
#include "legacy/game-kit/routines/WaitPromiseService.h"
#include "legacy/game-kit/shadows/Shadow.h"
#include "legacy/game-kit/touch/Draggable.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bones {

// The order matters: BoneView checks a state by comparing it with the first and the last of these,
// so a new one belongs between them.
enum class BoneState { Idle, Held, FeedReady, Consumed };

using BoneStateChangedArgs = StateChangedArgs<BoneState>;
using BoneStateChangedHandler = StateModel<BoneState>::StateEvent::Handler;

struct BoneModel final : StateModel<BoneState> {
  explicit BoneModel(Ombrel::ShadowViewData shadowViewData) : ShadowViewData(std::move(shadowViewData)) {}
  // The type needs its namespace because the member of the same name hides it inside the struct.
  Ombrel::ShadowViewData ShadowViewData;
};

// A bone's body and its moves. A move that is replaced or cancelled fails its promise.
class BoneView final : public BrambletMVC::Core::View<BoneModel> {
 public:
  static void Describe(Host::Description<BoneView>& d);

  Place Transform;
  Host::Shared<IShadowController> Shadow;

  void OnReady() override;
  // Without a body the bone counts as kinematic, as there is nothing for physics to move.
  bool IsKinematic() const { return !_rigidBody || _rigidBody->IsKinematic(); }
  void SetIsKinematic(bool isKinematic);
  void SetMaterial(Host::Shared<Host::Material> material);

  IPromise<> JumpToTarget(Host::Vector3 target, float jumpStrength, Host::Duration jumpDuration);  // and wobbles there
  IPromise<> MoveAlongPath(std::vector<Host::Vector3> wayPoints, Host::Duration moveDuration);     // turning with it
  // Covers the wobble after a jump as well; with no move open there is no promise to fail.
  void CancelAllMoves() { StopMoving("Jump was cancelled."); }

 private:
  void OnStateChanged(Sender, BoneStateChangedArgs args);
  IPromise<> BeginMove();
  void StopMoving(const std::string& reason);
  void Wobble();
  void TurnAlongPath();
  // The field is emptied before Resolve, so that a follower which starts the next move at once
  // keeps its new promise there.
  void EndMove() { std::exchange(_movement, nullptr)->Resolve(); }

  Host::Ref<Host::Body> _rigidBody;
  Host::Tween _tween;
  // Null while no move is open; otherwise the promise that the running tween will resolve.
  IPromise<> _movement;
  // Set afresh by MoveAlongPath and used only by TurnAlongPath, to measure the step since the last
  // update.
  Host::Vector3 _lastPosition{0};
  Host::Duration _timeOnPath{};
};

// A bone, which the child drags from the pile to the dog's mouth.
class BoneController final : public BrambletMVC::Core::Controller<BoneModel, BoneView> {
 public:
  static void Describe(Host::Description<BoneController>& d);

  Ui::Draggables::DraggableEvent Dragged;
  Host::Ref<Host::Collider> Collider;

  void OnReady() override;

  BoneState State() const { return Model()->State(); }
  void SetState(BoneState state) { Model()->SetState(state); }
  Host::Vector3 Position() const { return View()->Transform->Position(); }
  void SetPosition(Host::Vector3 position) { View()->Transform->SetPosition(position); }
  void SetParent(Place parent) { View()->Transform->SetParent(std::move(parent)); }
  // The draggable is made in OnReady, so this and the setter below can be called only after that.
  bool IsDraggableEnabled() const { return _draggable->IsEnabled(); }
  void SetIsDraggableEnabled(bool value) { _draggable->SetIsEnabled(value); }
  bool IsKinematic() const { return View()->IsKinematic(); }
  // Lasts until the next change of state, when the view sets the body by the state again.
  void SetIsKinematic(bool value) { View()->SetIsKinematic(value); }

  IPromise<> JumpToTarget(Host::Vector3 target, float jumpStrength, Host::Duration jumpDuration) {
    return View()->JumpToTarget(target, jumpStrength, jumpDuration);
  }
  IPromise<> MoveAlongPath(std::vector<Host::Vector3> wayPoints, Host::Duration moveDuration);  // without its shadow
  void CancelAllMoves() { View()->CancelAllMoves(); }

 private:
  // The sender becomes this controller, so a listener to many bones can tell which was dragged.
  void OnDragged(Sender, Host::Shared<DraggableEventArgs> args) { Dragged.Raise(this, args); }

  Host::Injected<IDraggableFactory> _draggableFactory;
  Host::Injected<IShadowFactory> _shadowFactory;
  Host::Shared<IDraggableController> _draggable;
};

using IBoneModel = BoneModel;
using IBoneView = BoneView;
using IBoneController = BoneController;
using Bone = Host::Shared<IBoneController>;

// Copies bones from an object of the scene.
class BoneFactory final : public CopyingFactory {
 public:
  static void Describe(Host::Description<BoneFactory>& d);

  // Must come before Create, which copies this template and gives each model this shadow data.
  void Setup(Place objectTemplate, Place containerTransform, ShadowViewData shadowViewData,
             Host::Shared<Host::Material> material);
  Bone Create(Host::Vector3 spawnLocation, Host::Quaternion spawnRotation);
  IPromise<std::vector<Bone>> Create(const std::vector<Host::Vector3>& spawnLocations,
                                     const std::vector<Host::Quaternion>& spawnRotations,
                                     Host::Duration spawnDelay);  // one after the other

 private:
  Host::Injected<IWaitPromiseService> _waitPromiseService;
  ShadowViewData _shadowViewData;
};

using IBoneFactory = BoneFactory;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bones
