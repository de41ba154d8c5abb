#pragma once
#include "legacy/framework/mvc/Controller.h"
#include "legacy/game-kit/ControllerFactory.h"
#include "legacy/game-kit/walkers/WalkerView.h"
#include "legacy/util/update/IUpdateService.h"

namespace Ombrel {
namespace Keldra::Reading::PathFinding {

class WalkerUpdateService;

enum class WalkState { ToStart, PreJump, InJump, PostJump, WalkCancelled, WalkCompleted };

struct WalkStateUpdatedArgs {
  static WalkStateUpdatedArgs GetDefault(PathFinding::WalkState state) { return {state}; }

  PathFinding::WalkState WalkState;
};

using WalkStateEvent = Host::Event<Host::Ref<Host::Object>, WalkStateUpdatedArgs>;
using WalkStateUpdateHandler = WalkStateEvent::Handler;

// Hops its object to a target. Each hop is a turn on the ground, a flight and a rest; after the last it faces front.
class WalkerController final : public BrambletMVC::Core::Controller<WalkerModel, WalkerView> {
 public:
  static void Describe(Host::Description<WalkerController>& d);

  Host::Vector3 TargetPosition{0};
  Host::Quaternion TargetRotation = Host::NoRotation;  // only kept for the caller
  bool ShouldUsePhysicsSafeTarget = false;             // each hop lands on the surface above or below its end
  WalkStateEvent StateUpdated, WalkCompleted;

  void OnReady() override;

  void Start(bool shouldResetCompletedListeners);  // from where it is
  void Stop();                                     // where it is, also in the air; the walk never completes
  void SetPaused(bool paused) { View()->SetPaused(paused); }
  void ResetWalkCompletedListeners() { WalkCompleted.Clear(); }

  bool IsWalking() const { return _isWalking; }
  bool IsStepInProgress() const { return _isStepInProgress; }
  bool IsFinalStep() const { return _currentStep.IsFinalStep; }
  PathFinding::WalkState WalkState() const { return _walkState; }
  void SetWalkState(PathFinding::WalkState state);

  void ProcessNextStep();
  void UpdatePosition(float deltaTime);  // ends one phase at most

 private:
  void UpdatePreJump();
  void UpdateInJump();
  void UpdatePostJump();
  bool ReachesEndAt(float delay);
  float PartOfPhase(float begin, float end) const;
  void ShowAnimation(WalkAnimationState state);

  Host::Vector3 GetStepTargetPosition(float stepDistance, bool isFinal) const;
  Host::Vector3 LiftedClear(Host::Vector3 point) const;
  Host::Vector3 SurfaceBelow(Host::Vector3 point) const;

  void OnOwnerEnabled(Host::Ref<Host::Object>, EventArgs);
  void OnOwnerDisabled(Host::Ref<Host::Object>, EventArgs) { Unregister(); }
  void Unregister();

  Host::Injected<WalkerUpdateService> _walkerUpdateService;
  float _currentDelayTime = 0;  // since the hop began
  Host::Quaternion _lastRotation = Host::NoRotation;
  StepInfo _currentStep;
  PathFinding::WalkState _walkState = PathFinding::WalkState::ToStart;
  bool _isWalking = false, _isStepInProgress = false;
};

// Moves a game's walkers, once a frame.
class WalkerUpdateService final : public Host::Object {
 public:
  using Walker = Host::Shared<WalkerController>;
  static void Describe(Host::Description<WalkerUpdateService>& d);

  bool IsPaused() const { return _isPaused; }
  void SetIsPaused(bool value);  // holds the walkers' animators too

  void AddWalker(Walker walker);  // unless it is there
  void RemoveWalker(const Walker& walker);
  void RemoveAllWalkers();
  void StartWalker(const Walker& walker) { walker->Start(false); }
  void StopWalker(const Walker& walker) { walker->Stop(); }
  void Dispose() override { RemoveAllWalkers(); }

 private:
  void RefreshSubscription();
  void UpdateWalkers(float deltaTime);
  static void UpdateWalker(Walker walker, float deltaTime);

  Host::Injected<IUpdateService> _updateService;
  std::vector<Walker> _walkers;
  bool _isPaused = false;
};

// Makes walkers. A game has one, so the styles that were set up last count for all kinds of character.
class WalkerFactory final : public ControllerFactory {
 public:
  static void Describe(Host::Description<WalkerFactory>& d) { d.Bases<ControllerFactory>(); }

  void SetupNormalStyles(WalkStyles normalStyles) { _normalStyles = std::move(normalStyles); }

  Host::Shared<WalkerController> Create(Host::Ref<Host::SceneObject> owner, Host::Shared<WalkerModel> model);
  Host::Shared<WalkerController> Create(Host::Ref<Host::SceneObject> owner, Host::Ref<Host::SceneObject> target,
                                        bool walkAtStart, Host::Shared<WalkerModel> model);
  Host::Shared<WalkerController> Create(Host::Ref<Host::SceneObject> owner, Host::Vector3 targetPosition,
                                        Host::Quaternion targetRotation, bool walkAtStart,
                                        Host::Shared<WalkerModel> model);

 private:
  WalkStyles _normalStyles;
};

using IWalkerController = WalkerController;
using IWalkerUpdateService = WalkerUpdateService;
using IWalkerFactory = WalkerFactory;

}  // namespace Keldra::Reading::PathFinding

using Keldra::Reading::PathFinding::IWalkerController;
using Keldra::Reading::PathFinding::IWalkerFactory;
using Keldra::Reading::PathFinding::IWalkerUpdateService;
using Keldra::Reading::PathFinding::WalkState;
using Keldra::Reading::PathFinding::WalkStateUpdatedArgs;

}  // namespace Ombrel
