/*
 * Moves and turns a car, step by step. ManualUpdate first drives it along its target heading,
 * where edges and other cars may change that heading, and then turns or spins what is shown.
 * Touching is judged on the screen with one outline that all cars share, while positions and
 * pushes are in the arena's local space. A sharp turn holds up the driving until it is done.
 */
#include "games/bumper-cars/arena/JostleblocksCar.h"
#include "host/window/Screen.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Jostleblocks {

namespace {

constexpr float Acceleration = 0.1f, ArenaXBounds = 0.15f, ArenaZBounds = 0.095f, BumpPush = 0.001f;
constexpr float SlowRotationSpeed = 60, QuickRotationSpeed = 190, QuickTurnThreshold = 35, BumpRotation = 30;
constexpr float BumpRest = 1;  // seconds in which a car does not react to another bump

// Half the size of every car on the screen, in pixels.
struct CarOutline final : Facility {
  bool AreTouching(Vector2 one, Vector2 other) const {
    Vector2 gap = glm::abs(other - one);
    // Without this, the share of x below would be 0 / 0.
    if (gap == Vector2(0)) return true;
    // The limit blends from height to width by the gap's share of x. With Width 60 and Height 40,
    // a gap of (30, 90) has a share of 0.25 and a limit of 90; its length of about 95 is no touch.
    // A gap of (90, 30) has a limit of 110 and is one.
    return glm::length(gap) <= 2 * Lerp(Height, Width, gap.x / (gap.x + gap.y));
  }

  float Width = 0, Height = 0;
  Vector2 ScreenSize{0};  // that it was measured on
};

// The part of what is left that a car's shown turn makes up in one step.
float CatchUp(float deltaTime) { return std::clamp(deltaTime * 10, 0.f, 1.f); }

}  // namespace

Vector2 JostleblocksCar::OnScreen(const SceneObject& node) const { return _gameCamera->WorldToScreen(node.Position()); }

// For all cars, and again only when the window has changed its size.
void JostleblocksCar::MeasureOutline() {
  auto& outline = The<CarOutline>();
  if (outline.ScreenSize == The<Screen>().Size()) return;
  outline.ScreenSize = The<Screen>().Size();

  auto heading = Owner().LocalRotation();
  // The car is measured unturned, so that the shared size does not depend on the heading of
  // whichever car comes first. Its rotation is put back afterwards.
  Owner().SetLocalAngles(Vector3(0));
  outline.Width = glm::distance(OnScreen(*_centerNode), OnScreen(*_widthNode));
  outline.Height = glm::distance(OnScreen(*_centerNode), OnScreen(*_heightNode));
  Owner().SetLocalRotation(heading);
}

bool JostleblocksCar::IsOtherCarBelow(const JostleblocksCar& otherCar) const {
  if (!otherCar.Active || &otherCar == this) return false;
  return The<CarOutline>().AreTouching(OnScreen(Owner()), OnScreen(*otherCar._heightNode));
}

void JostleblocksCar::ManualUpdate(const Cars& cars, float deltaTime) {
  MeasureOutline();
  if (_bumpedTimer > 0) _bumpedTimer -= deltaTime;
  if (IsDriving && !_isQuickTurning) Drive(cars, deltaTime);
  _spinType == SpinType::Normal ? Turn(deltaTime) : Spin(deltaTime);
  // This comes after the turn, so that the tile faces the camera from the car's new rotation.
  if (LookingAtCamera) _tileNode->LookAt(_gameCamera->Owner().Position());
  SetAnimatorFloat("WheelSpeed", _currentSpeed);
}

void JostleblocksCar::Drive(const Cars& cars, float deltaTime) {
  // At 0.1 per second, a top speed of 0.05 is reached after half a second.
  _currentSpeed = std::min(_currentSpeed + Acceleration * deltaTime, _maxSpeed);
  _targetPosition = Owner().LocalPosition() + TargetDirection.Direction() * _currentSpeed * deltaTime;
  BounceOffEdges();
  for (auto& other : cars) {
    if (!other->Active || other.Get() == this) continue;
    // The car itself is moved only after the loop, so the test uses the place where it stood
    // before this step.
    if (The<CarOutline>().AreTouching(OnScreen(*_centerNode), OnScreen(*other->_centerNode))) BounceOff(*other);
  }
  Owner().SetLocalPosition(_targetPosition);
}

void JostleblocksCar::BounceOffEdges() {
  auto keepWithin = [this](float& place, float bound) {
    if (std::abs(place) <= bound) return;
    place = std::clamp(place, -bound, bound);
    // If the new heading still leads outward, the next steps turn it by 30 degrees more each time.
    // In a corner both bounds can apply, which makes 60 degrees at once.
    TargetDirection.Set(TargetDirection.Rotation() + BumpRotation);
    _currentSpeed = 0;
  };
  keepWithin(_targetPosition.x, ArenaXBounds);
  keepWithin(_targetPosition.z, ArenaZBounds);
}

void JostleblocksCar::BounceOff(JostleblocksCar& otherCar) {
  Vector3 toOther = (otherCar.Owner().LocalPosition() - Owner().LocalPosition()) * Vector3(1, 0, 1);
  toOther = glm::length(toOther) > 0.00001f ? glm::normalize(toOther) : Vector3(0);
  Vector3 halfPush = toOther * BumpPush * 0.5f;

  _targetPosition -= halfPush;
  // Set normalizes the vector, so only its direction counts. Heading -x with the other car toward
  // +z gives -45 degrees, and then -15 with the added 30. Head-on the difference is zero and Set
  // keeps the old heading, so the added turn is what leads the car away.
  TargetDirection.Set((TargetDirection.Direction() - toOther) * 0.5f);
  TargetDirection.Set(TargetDirection.Rotation() + BumpRotation);
  ReactToBump();

  // A car that stands still or turns on the spot is not pushed. One that is pushed keeps its
  // heading here.
  if (otherCar._isQuickTurning || !otherCar.IsDriving) return;
  otherCar.Owner().SetLocalPosition(otherCar.Owner().LocalPosition() + halfPush);
  otherCar.ReactToBump();
}

void JostleblocksCar::ReactToBump() {
  // Cars may touch for many steps on end. The rest keeps the animation, the stop and the spin's
  // reversal from starting over in each of them, while BounceOff still pushes and steers.
  if (_bumpedTimer > 0) return;
  SetAnimTrigger("Bumped");
  _bumpedTimer = BumpRest;
  _currentSpeed = 0;
  if (_spinType == SpinType::ReverseOnCarBump) _spinDirection = -_spinDirection;
}

void JostleblocksCar::Turn(float deltaTime) {
  if (!IsDriving) return;
  if (float target = TargetDirection.Rotation(); std::abs(target - _currentRotation) > 180)
    TargetDirection.Set(target < 0 ? target + 360 : target - 360);

  float target = TargetDirection.Rotation(), change = target - _currentRotation;
  // Once begun, a quick turn lasts until the target is reached, even when less than 35 degrees are
  // left.
  _isQuickTurning |= std::abs(change) > QuickTurnThreshold;
  float step = (_isQuickTurning ? QuickRotationSpeed : SlowRotationSpeed) * deltaTime;
  _lerpRotation = change < 0 ? std::max(_lerpRotation - step, target) : std::min(_lerpRotation + step, target);
  // The exact comparison works because max and min return the target itself once the step would
  // pass it.
  if (_lerpRotation == target) _isQuickTurning = false;

  _currentRotation = Lerp(_currentRotation, _lerpRotation, CatchUp(deltaTime));
  Owner().SetLocalAngles({0, _currentRotation, 0});
  _vehicleAnim->SetBool("Moving", !_isQuickTurning);
}

// Spins only the inner transform, also while the car is not driving. The path still follows
// TargetDirection.
void JostleblocksCar::Spin(float deltaTime) {
  float pace = _spinType == SpinType::Always ? 3.5f : 2;
  _currentRotation += QuickRotationSpeed * pace * deltaTime * _spinDirection * CatchUp(deltaTime);
  _spinTransform->SetLocalAngles({0, _currentRotation, 0});
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
