#pragma once
#include <vector>

#include "games/bumper-cars/arena/DrivingDirection.h"
#include "games/bumper-cars/arena/JostleblocksTile.h"
#include "games/bumper-cars/data/Payloads.h"
#include "games/bumper-cars/services/JostleblocksAudioManager.h"
#include "games/bumper-cars/services/JostleblocksLearningAnalyticsReporter.h"
#include "host/cameras/Camera.h"
#include "host/physics/BoxCollider.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

enum class SpinType { Normal, Always, ReverseOnCarBump };

// A bumper car with its tile. It is made once and set up for each round, which steps it. Cars bump by their outlines on
// the screen, so that none hides another's letter. Distances are in the arena's units, angles in degrees.
class JostleblocksCar final : public Host::Component {
 public:
  using Cars = std::vector<Host::Ref<JostleblocksCar>>;
  using OnCarTapped = Host::Event<Host::Ref<JostleblocksCar>>;
  static void Describe(Host::Description<JostleblocksCar>& d);

  void Init(Host::Ref<JostleblocksTile> tile, const std::string& letter);
  void SetMats(Host::Shared<Host::Material> material);
  void ResetTilePos();
  void Setup(const std::string& letter, Host::Ref<Host::Camera> camera, Host::Vector3 startingPosition, float speed);

  // Driving, in JostleblocksCarDriving.cpp
  void ManualUpdate(const Cars& cars, float deltaTime);
  bool IsOtherCarBelow(const JostleblocksCar& otherCar) const;  // a hand that points at this one would cover that

  void OnCorrectTap(bool shouldSayLetter);
  // Resolves when it drives again. A cancel request fails it at once, while the car goes on with its reaction.
  IPromise<> OnWrongTap(DifficultySetting difficulty);
  void ResetWheels();

  void SetAnimTrigger(const std::string& trigger);  // of both
  void SetCarAnimTrigger(const std::string& trigger) { _vehicleAnim->SetTrigger(trigger); }
  void SetTileAnimTrigger(const std::string& trigger) { Tile->SetAnimatorTrigger(trigger); }
  void SetAnimatorFloat(const std::string& name, float value) { _vehicleAnim->SetFloat(name, value); }

  Host::Ref<JostleblocksTile> Tile;
  DrivingDirection TargetDirection;
  OnCarTapped OnTapped;  // while it drives and allows interactions
  bool AllowInteractions = false, IsDriving = false, LookingAtCamera = false;
  bool IsGameplayReady = false;  // it has left the intro's parade for the arena
  bool Active = true;            // others bump into it

 private:
  void OnDragged(Host::Ref<Host::Object> sender, Host::Shared<DraggableEventArgs> args);
  IPromise<> Complain(DifficultySetting difficulty);

  void MeasureOutline();
  void Drive(const Cars& cars, float deltaTime);
  void BounceOffEdges();
  void BounceOff(JostleblocksCar& otherCar);
  void ReactToBump();
  void Turn(float deltaTime);
  void Spin(float deltaTime);
  Host::Vector2 OnScreen(const Host::SceneObject& node) const;

  Host::Injected<IDraggableFactory> _draggableFactory;
  Host::Injected<IJostleblocksAudioManager> _audioManager;
  Host::Injected<JostleblocksAudio> _audioKeys;
  Host::Injected<IShadowFactory> _shadowFactory;
  Host::Injected<IJostleblocksLearningAnalyticsReporter> _analyticsService;

  Host::Ref<Host::SceneObject> _tileNode, _vehicle, _spinTransform;
  Host::Ref<Host::SceneObject> _centerNode, _widthNode, _heightNode;  // of its outline
  SpinType _spinType = SpinType::Normal;

  Host::Ref<Host::Animator> _vehicleAnim;
  Host::Ref<Host::BoxCollider> _collider;
  std::vector<Host::Ref<Host::Renderer>> _vehicleMats;
  Host::Shared<IDraggableController> _draggable;
  Host::Shared<IShadowController> _shadow;
  Host::Ref<Host::Camera> _gameCamera;

  Host::Vector3 _targetPosition{0};
  float _currentSpeed = 0, _maxSpeed = 0.05f;
  float _currentRotation = 0, _lerpRotation = 0;  // the first is shown, and trails the second
  float _bumpedTimer = 0, _spinDirection = 1;
  bool _isQuickTurning = false;  // on the spot
};

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
