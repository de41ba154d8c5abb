#pragma once
#include <vector>

#include "host/scene/SceneObject.h"
#include "host/tweens/Tween.h"
#include "legacy/game-kit/routines/GameRoutineService.h"
#include "legacy/sdk/audio/GameSoundPromise.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

using GameAudio::GameSoundPromise;

// The turning of the carousel: from one angle to another, or on and on at one of a table's speeds, with the music
// rising as it gets faster. Angles are degrees about the vertical axis; seats are 60 apart.
class CarouselRing : public Host::Component {
 public:
  static void Describe(Host::Description<CarouselRing>& d);

  void SetMusic(Host::Shared<GameSoundPromise> music) { _music = std::move(music); }

  // The index of the speed that it makes for, from 1 to the table's last.
  int CurrentSpeedThreshold() const { return _currentSpeedThreshold; }
  void SetCurrentSpeedThreshold(int index) { _prevSpeedThreshold = std::exchange(_currentSpeedThreshold, index); }
  void SpeedUp();
  void SlowDown() { SetCurrentSpeedThreshold(std::max(_currentSpeedThreshold - 1, 1)); }
  float CurrentSpeed() const { return _currentSpeed; }

  void IntroShot1Rotation();
  void IntroShot3Rotation();
  IPromise<> RotateOnce();

  IPromise<> SpinToPhotos();  // the caller ends the spin by resolving the promise
  IPromise<> RotateToPhoto(int index, Host::Ease ease, Host::Duration time);
  void SetRotationTo(int index);

 protected:
  IPromise<> TurnOneSeat();
  IPromise<> TurnToSeat(int index);
  void TurnOnAndOn(bool immediate);  // at the table's speed at once, or getting there
  void ResetSpeed();                 // a ring that turns on and on does so at speed 0
  void OnDestroyed() override;

  Host::Ref<Host::SceneObject> _carouselObject;
  std::vector<float> _speedMultipliers;  // degrees a second

 private:
  float Angle() const { return _carouselObject->LocalAngles().y; }
  void SetAngle(float degrees) { _carouselObject->SetLocalAngles({0, degrees, 0}); }
  Host::Tween TurnTo(float degrees, Host::Duration time, Host::Ease ease);
  Host::Routine HandleCarouselRotation(bool immediate);
  Host::Routine SpinUp(IPromise<> spinning);
  void ApproachTargetSpeed();
  void CalculateMusicPitch();

  Host::Injected<IGameRoutineService> _routineService;
  Host::Shared<GameSoundPromise> _music;
  Host::RoutineHandle _rotationRoutine;
  float _currentSpeed = 0;
  int _prevSpeedThreshold = 1, _currentSpeedThreshold = 1;
};

}  // namespace Ombrel::Keldra::Reading::Spinnertext
