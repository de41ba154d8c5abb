/*
 * Prepares a car and plays its reactions to taps. Init runs once and wires up the tile, touch
 * input and shadow, and Setup then readies the same car for each round. A press goes through
 * OnDragged to the OnTapped event, and OnCorrectTap or OnWrongTap plays the answer. IsDriving ties
 * these together: while it is false the car neither moves nor raises OnTapped.
 */
#include "games/bumper-cars/arena/JostleblocksCar.h"

#include "games/bumper-cars/arena/Seating.h"
#include "host/tweens/Tweens.h"
#include "legacy/util/scene/TransformExtensions.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Jostleblocks {

void JostleblocksCar::Describe(Description<JostleblocksCar>& d) {
  using Car = JostleblocksCar;
  d.Mark(Injects<&Car::_draggableFactory, &Car::_audioManager, &Car::_audioKeys, &Car::_shadowFactory,
                 &Car::_analyticsService>())
      .Field("_tileNode", &Car::_tileNode)
      .Field("_vehicle", &Car::_vehicle)
      .Field("_centerNode", &Car::_centerNode)
      .Field("_widthNode", &Car::_widthNode)
      .Field("_heightNode", &Car::_heightNode)
      .Field("_spinType", &Car::_spinType)
      .Field("_spinTransform", &Car::_spinTransform);
}

void JostleblocksCar::Init(Ref<JostleblocksTile> tile, const std::string& letter) {
  Tile = tile;
  ResetTilePos();
  // The tile's own dragging is off, and the car's draggable, made below, takes the touches.
  Tile->SetIsDraggableEnabled(false);
  Tile->Init();
  Tile->Setup(letter);

  _collider = Owner().Get<BoxCollider>();
  _vehicleAnim = _vehicle->Get<Animator>();
  _vehicleMats = _vehicle->GetAllBelow<Renderer>();
  _draggable = _draggableFactory->CreateDefault(Owner());
  _draggable->Dragged.Add({this, &JostleblocksCar::OnDragged});
  _draggable->SetIsEnabled(true);
  _shadow = _shadowFactory->Create(_vehicle, "Car", /*isRound=*/true);
  _shadow->SetIsEnabled(true);
  IsGameplayReady = false;
}

void JostleblocksCar::SetMats(Shared<Material> material) {
  for (auto& renderer : _vehicleMats) renderer->SetMaterial(material);
}

void JostleblocksCar::ResetTilePos() { SeatOn(Tile->Owner(), _tileNode); }

void JostleblocksCar::Setup(const std::string& letter, Ref<Camera> camera, Vector3 startingPosition, float speed) {
  _gameCamera = camera;
  _maxSpeed = speed;
  Tile->Setup(letter);
  Tile->Owner().SetLocalAngles({0, 180, 0});  // its node turns to the camera, and its face is on its -z
  AllowInteractions = IsDriving = false;
  Active = LookingAtCamera = true;
  _collider->SetEnabled(true);
  _shadow->SetIsEnabled(true);

  // The node goes straight above its parent's origin, so that the outline's height is measured
  // without a sideways part. The camera has to be set by now, since MeasureOutline projects
  // through it.
  _heightNode->SetLocalPosition({0, std::abs(_heightNode->LocalPosition().y), 0});
  MeasureOutline();

  Owner().SetLocalPosition(_targetPosition = startingPosition);
  TargetDirection.Set(The<Chance>().Float(-360, 360));
  // Shown and target rotation start out equal, so the car does not begin the round with a turn. A
  // car that always spins starts from 0, as its rotation does not follow the heading.
  _currentRotation = _lerpRotation = _spinType == SpinType::Always ? 0 : TargetDirection.Rotation();
  Owner().SetLocalAngles({0, _currentRotation, 0});
  _spinDirection = The<Chance>().Int(0, 2) ? 1 : -1;
  SetAnimTrigger("Reset");
}

void JostleblocksCar::OnDragged(Ref<Object>, Shared<DraggableEventArgs> args) {
  // One press can bring several drag events, and only its start counts as a tap.
  if (args->DragType != DraggableEventArgs::EventType::Down) return;
  bool isInteractable = AllowInteractions && IsDriving;
  // Taps that the car ignores are reported as well, marked as not interactable.
  _analyticsService->Tap(args->DragPosition, "tile", isInteractable, Tile->Letter());
  if (isInteractable) OnTapped.Raise(this);
}

void JostleblocksCar::OnCorrectTap(bool shouldSayLetter) {
  if (shouldSayLetter) {
    auto letter = ToLower(Tile->Letter());
    SetTileAnimTrigger("Bumped");
    // "Tapped" waits for the end of the letter's sound, whereas the branch without a letter
    // triggers it at once.
    _audioManager->Play(_audioKeys->TileX, letter)->Then(this, &JostleblocksCar::SetTileAnimTrigger, "Tapped");
    Tile->PlayPhonemeAnimation(letter);
  } else {
    _audioManager->PlayExcitedSFX();
    SetTileAnimTrigger("Tapped");
  }
  // The collider stays off until the next Setup turns it on again.
  _collider->SetEnabled(false);
  ResetWheels();
  TransformExtensions::PopOpen(this, Vector3(1), 1.2f, 0.22s);
  AllowInteractions = IsDriving = false;
}

IPromise<> JostleblocksCar::OnWrongTap(DifficultySetting difficulty) {
  Tweens::ShakeRotation(Owner(), Vector3(10), 0.6s, /*vibrato=*/10, /*randomness=*/90);
  ResetWheels();
  // This also keeps further taps from raising OnTapped until the reaction is over.
  IsDriving = false;
  _audioManager->Play(_audioKeys->SFX_WrongAnswer);

  // The caller gets a promise of its own, so a cancel request can fail it without stopping the
  // sound or the car's return to driving.
  auto reaction = Make<Promise<>>();
  reaction->CancelRequested.Add(
      [reaction = Ref(&*reaction)](auto&&...) { reaction->Fail(PromiseCanceledException()); });
  // Finally runs whether the sound succeeds or fails, so the car does not stay stopped. A promise
  // that was cancelled meanwhile is no longer pending and must not be resolved.
  Complain(difficulty)->Finally(this, [this, reaction] {
    IsDriving = true;
    if (reaction->State() == PromiseState::Pending) reaction->Resolve();
  });
  return reaction;
}

IPromise<> JostleblocksCar::Complain(DifficultySetting difficulty) {
  // A boss round plays one of two disappointed sounds and leaves the letter unsaid.
  if (difficulty == DifficultySetting::Boss) {
    SetTileAnimTrigger("WA");
    return _audioManager->Play(The<Chance>().Int(0, 2) ? _audioKeys->TileDisappointed2 : _audioKeys->TileDisappointed1);
  }
  auto letter = ToLower(Tile->Letter());
  SetTileAnimTrigger("Bumped");
  Tile->PlayPhonemeAnimation(letter);
  return _audioManager->PlayWithDelays(_audioKeys->TileConfusedX, letter, 0s, 0.25s)
      ->Then(this, &JostleblocksCar::SetTileAnimTrigger, "WA");
}

void JostleblocksCar::ResetWheels() {
  // ManualUpdate copies the speed to "WheelSpeed" in each step, so clearing the animator's value
  // alone would not last.
  _currentSpeed = 0;
  _vehicleAnim->SetBool("Moving", false);
  _vehicleAnim->SetFloat("WheelSpeed", 0);
}

void JostleblocksCar::SetAnimTrigger(const std::string& trigger) {
  SetCarAnimTrigger(trigger);
  SetTileAnimTrigger(trigger);
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
