#pragma once
#include "games/bumper-cars/arena/CraneSway.h"
#include "games/bumper-cars/arena/JostleblocksCar.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

// Fetches the cars that the child has found. It comes down on one, picks up those that are handed over meanwhile, and
// lifts them all out of sight; one that comes during the lift gets another descent.
class JostleblocksCrane final : public Host::Component {
 public:
  static void Describe(Host::Description<JostleblocksCrane>& d);

  void Init();
  void Dispose() override;  // its hook stops swaying
  void SetPause(bool paused) { _isPaused = paused; }

  void CollectCar(Host::Ref<JostleblocksCar> car);
  // Resolves when it is up again with every car so far. None before the first.
  const IPromise<>& WaitUntilDoneCollecting() const { return _collectingCarsPromise; }

  void OnOutro() { Owner().SetLocalPosition(Host::Vector3(0)); }
  void SetAnimationTrigger(const std::string& trigger) { _animator->SetTrigger(trigger); }

 private:
  using Car = Host::Ref<JostleblocksCar>;

  float HiddenHeight() const;
  IPromise<> CollectNextCar();
  IPromise<> MoveAbove(Car car);
  void Attach(Car car);
  void MakeContact(Car car);
  IPromise<> NextOrLift();
  IPromise<> Unload();

  void PlayMoveSound();
  void StopMoveSounds();
  void Sway(float deltaTime);

  Host::Injected<IJostleblocksAudioManager> _audioManager;
  Host::Injected<JostleblocksAudio> _audioKeys;
  Host::Injected<IUpdateService> _updateService;
  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<IShadowFactory> _shadowFactory;

  std::vector<Host::Ref<Host::SceneObject>> _attachNodes;      // one for each car that it can carry
  std::vector<Host::Ref<Host::SceneObject>> _attachRotations;  // they swing a step behind the hook
  Host::Ref<Host::Animator> _animator;

  JostleblocksCar::Cars _carsToCollect;
  std::size_t _collectingIndex = 0;  // of the car that is being picked up, and of its node
  IPromise<> _collectingCarsPromise;
  bool _isPaused = false, _playSFX1 = true;

  CraneSway _sway;
  float _movingDirection = 0, _prevXPos = 0, _pastBlend = 0;
};

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
