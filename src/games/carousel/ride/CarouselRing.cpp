/*
 * Turns the carousel about its vertical axis in two ways: by tweens that end at a given angle, and
 * by routines that add a step to the angle each frame. Both write the same angle, so `TurnToSeat`
 * and `SpinToPhotos` kill the endless turn before they start. That turn compares the previous and
 * current speed index to know whether to gain or lose speed, and the pitch of the music follows.
 * It reads the speed table each frame, so the table must be filled first.
 */
#include "games/carousel/ride/CarouselRing.h"

#include "host/tweens/Tweens.h"
#include "legacy/util/TweenCompletion.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

constexpr float FullTurn = 360, SeatAngle = 60;
constexpr float CONSTANTROTATIONSPEED = 75;  // degrees a second, and as many gained or lost in a second
// From rest, the photo spin reaches its full speed after 180 / 112.5 = 1.6 seconds.
constexpr float PhotoSpinSpeed = 180, PhotoSpinAcceleration = 112.5f;
constexpr float MinMusicPitch = 1, MaxMusicPitch = 1.7f;

void CarouselRing::Describe(Description<CarouselRing>& d) {
  d.Field("_carouselObject", &CarouselRing::_carouselObject).Mark(Injects<&CarouselRing::_routineService>());
}

void CarouselRing::OnDestroyed() {
  if (_routineService) _routineService->KillRoutine(_rotationRoutine);
}

// From one angle to another

Tween CarouselRing::TurnTo(float degrees, Duration time, Ease ease) {
  return Tweens::SpinLocal(_carouselObject, {0, degrees, 0}, time).With(ease);
}

void CarouselRing::IntroShot1Rotation() {
  SetAngle(180);
  TweenSequence().Then(TurnTo(540, 2s, Ease::Linear)).Then(TurnTo(FullTurn, 1s, Ease::Linear));
}

void CarouselRing::IntroShot3Rotation() {
  SetAngle(180);
  TurnTo(FullTurn, 2s, Ease::OutQuad);
}

IPromise<> CarouselRing::RotateOnce() { return CompletionOf(TurnTo(FullTurn, 20.0s / 3, Ease::InOutQuad)); }

IPromise<> CarouselRing::TurnOneSeat() {
  float target = Angle() + SeatAngle;
  // From 300 the target is exactly 360, which is kept, so that step goes forward like the others.
  return CompletionOf(TurnTo(target > FullTurn ? 0 : target, 3s, Ease::InOutQuad));
}

IPromise<> CarouselRing::TurnToSeat(int index) {
  _routineService->KillRoutine(_rotationRoutine);
  // Seat 2 is at 360 - 120 = 240. From 90 that is 150 degrees, which take 2 seconds.
  float target = FullTurn - SeatAngle * index;
  Duration time(std::abs(target - Angle()) / CONSTANTROTATIONSPEED);
  // A ring that is already moving skips the gentle start and just slows down to the seat.
  return CompletionOf(TurnTo(target, time, _currentSpeed < 1 ? Ease::InOutCubic : Ease::OutCubic));
}

IPromise<> CarouselRing::RotateToPhoto(int index, Ease ease, Duration time) {
  return CompletionOf(TurnTo(index < 1 ? FullTurn : SeatAngle * index, time, ease));
}

void CarouselRing::SetRotationTo(int index) { SetAngle(FullTurn - SeatAngle * index); }

// On and on

void CarouselRing::TurnOnAndOn(bool immediate) {
  // Two loops at once would each add their step, and the ring would turn too fast.
  _routineService->KillRoutine(_rotationRoutine);
  _rotationRoutine = _routineService->Run(HandleCarouselRotation(immediate));
}

Routine CarouselRing::HandleCarouselRotation(bool immediate) {
  while (true) {
    if (immediate)
      _currentSpeed = _speedMultipliers[_currentSpeedThreshold];
    else
      ApproachTargetSpeed();
    CalculateMusicPitch();
    SetAngle(Angle() + _currentSpeed * DeltaSeconds());
    co_yield 0s;
  }
}

// It may pass the target by one frame's step, and stays there.
void CarouselRing::ApproachTargetSpeed() {
  float target = _speedMultipliers[_currentSpeedThreshold], step = CONSTANTROTATIONSPEED * DeltaSeconds();
  // With equal indices the speed stays as it is. From a speed of 30 to one of 60, it takes 0.4
  // seconds.
  if (_prevSpeedThreshold < _currentSpeedThreshold && _currentSpeed <= target) _currentSpeed += step;
  if (_currentSpeedThreshold < _prevSpeedThreshold && _currentSpeed >= target) _currentSpeed -= step;
}

void CarouselRing::SpeedUp() {
  SetCurrentSpeedThreshold(std::min<int>(_currentSpeedThreshold + 1, std::ssize(_speedMultipliers) - 1));
}

void CarouselRing::CalculateMusicPitch() {
  float slowest = _speedMultipliers[1], fastest = _speedMultipliers.back();
  // Halfway between the two speeds the pitch is 1.35. The last speed must be above entry 1, as
  // their difference is the divisor.
  float part = std::clamp((_currentSpeed - slowest) / (fastest - slowest), 0.f, 1.f);
  if (_music) _music->SetPitch(Lerp(MinMusicPitch, MaxMusicPitch, part));
}

void CarouselRing::ResetSpeed() {
  _prevSpeedThreshold = _currentSpeedThreshold = 1;
  _currentSpeed = 0;
  if (_music) _music->SetPitch(MinMusicPitch);
}

IPromise<> CarouselRing::SpinToPhotos() {
  auto spinning = Make<Promise<>>();
  _routineService->KillRoutine(_rotationRoutine);
  _routineService->Run(SpinUp(spinning));
  return spinning;
}

Routine CarouselRing::SpinUp(IPromise<> spinning) {
  while (spinning->State() == PromiseState::Pending) {
    _currentSpeed = std::min(_currentSpeed + PhotoSpinAcceleration * DeltaSeconds(), PhotoSpinSpeed);
    SetAngle(Angle() + _currentSpeed * DeltaSeconds());
    co_yield 0s;
  }
  // From speed 0, a `TurnToSeat` that follows starts gently.
  _currentSpeed = 0;
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
