#pragma once
#include <optional>

#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/EngineViewInjector.h"
#include "legacy/framework/mvc/View.h"
#include "legacy/game-kit/ControllerFactory.h"
#include "legacy/game-kit/idle-animation/AnimatorStateMachine.h"
#include "legacy/game-kit/idle-animation/RandomAnimBehaviorData.h"
#include "legacy/util/collections/ExhaustiveList.h"

namespace Ombrel {
namespace Keldra::Reading::IdleAnimation {

using BrambletMVC::Engine::Interfaces::IEngineViewInjector;

// An animator's state and its breaks. Make it just before the view: it tells the injector where the animator is.
struct RandomAnimationModel final : Host::Object {
  RandomAnimationModel(IEngineViewInjector& viewInjector, Host::Shared<RandomAnimBehaviorData> behaviorData,
                       Host::Shared<IdleAnimation::AnimatorStateMachine> stateMachine, std::string animatorPath);

  const Host::Shared<RandomAnimBehaviorData> BehaviorData;
  const Host::Shared<IdleAnimation::AnimatorStateMachine> AnimatorStateMachine;
};

// Plays breaks on a character's animator, and tells when that animator's object comes and goes.
class RandomAnimationView final : public BrambletMVC::Core::View<RandomAnimationModel> {
 public:
  static constexpr auto AnimatorPathKey = "@view.animatorpath";
  static void Describe(Host::Description<RandomAnimationView>& d);

  Host::Event<Host::Ref<Host::Object>, EventArgs> Destroyed, Disabled, Enabled;
  bool IsEnabled = false;

  void OnReady() override;
  void TriggerAnimation(const RandomAnimParameter& parameter);  // only while it is enabled

 private:
  void OnDestroyed(Host::Ref<Host::Object>, EventArgs) { Destroyed.Raise(this, {}); }
  void OnDisabled(Host::Ref<Host::Object>, EventArgs) { Disabled.Raise(this, {}); }
  void OnEnabled(Host::Ref<Host::Object>, EventArgs) { Enabled.Raise(this, {}); }

  Host::Ref<Host::Animator> _animator;
  Host::Ref<BrambletMVC::Engine::Interfaces::IEngineLifeCycleComponent> _lifeCycle;
};

// Counts the loops of an idle state, and now and then breaks it. It begins switched off; its character keeps it.
class RandomAnimationController final
    : public BrambletMVC::Core::Controller<RandomAnimationModel, RandomAnimationView> {
 public:
  void OnReady() override;

  bool IsEnabled() const { return View()->IsEnabled; }
  void SetIsEnabled(bool truth);  // a change begins the count anew

  void ForceTriggerAnimation(const RandomAnimParameter& parameter) { View()->TriggerAnimation(parameter); }
  void ForceCompleteIterationSet();  // the next break, now

 private:
  void DrawGoal();
  void SetCounting(bool isCounting);
  void OnShown(Host::Ref<Host::Object>, EventArgs) { SetCounting(true); }
  void OnHidden(Host::Ref<Host::Object>, EventArgs) { SetCounting(false); }
  void OnStateIterated(Host::Ref<Host::Object>, AnimatorStateEventArgs);

  int _currentIterations = 0, _nextIterationGoal = 0;
  std::optional<WeightedExhaustiveList<RandomAnimParameter>> _parameters;  // none if no break has a weight
};

// Gives the characters of one kind their idle breaks.
class RandomizedAnimationFactory final : public ControllerFactory {
 public:
  using Data = std::vector<Host::Shared<RandomAnimBehaviorData>>;
  static void Describe(Host::Description<RandomizedAnimationFactory>& d);

  void Setup(Data randomAnimBehaviorData) { _randomAnimBehaviorData = std::move(randomAnimBehaviorData); }
  // One for each pair of a state and data of its name, in the order of the states.
  std::vector<Host::Shared<RandomAnimationController>> Create(Host::Ref<Host::SceneObject> owner,
                                                              const std::string& animatorPath);

 private:
  Host::Injected<IEngineViewInjector> _engineViewInjector;
  Data _randomAnimBehaviorData;
};

using IRandomAnimationModel = RandomAnimationModel;
using IRandomAnimationView = RandomAnimationView;
using IRandomAnimationController = RandomAnimationController;
using IRandomizedAnimationFactory = RandomizedAnimationFactory;

}  // namespace Keldra::Reading::IdleAnimation

using Keldra::Reading::IdleAnimation::IRandomAnimationController;
using Keldra::Reading::IdleAnimation::IRandomAnimationView;
using Keldra::Reading::IdleAnimation::IRandomizedAnimationFactory;

}  // namespace Ombrel
