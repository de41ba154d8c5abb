/*
 * Breaks up idle animations. For each animator state with matching data, the factory builds a
 * model, a view and a controller. The controller counts the loops that the state's behaviour
 * reports; at the goal it draws a break from a weighted list, has the view set the animator's
 * parameters and draws the next goal. The view passes on when the animator's object is disabled,
 * enabled or destroyed, and the controller stops or resumes counting to match.
 */
#include "legacy/game-kit/idle-animation/RandomAnimation.h"

#include "host/animators/Animator.h"
#include "legacy/util/math/MathUtilities.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::IdleAnimation {

void RandomAnimParameter::Describe(Description<RandomAnimParameter>& d) {
  d.Field("_weight", &RandomAnimParameter::Weight)
      .Field("_triggerName", &RandomAnimParameter::TriggerName)
      .Field("_boolName", &RandomAnimParameter::BoolName)
      .Field("_boolValue", &RandomAnimParameter::BoolValue)
      .Field("_intName", &RandomAnimParameter::IntName)
      .Field("_intValue", &RandomAnimParameter::IntValue)
      .Field("_floatName", &RandomAnimParameter::FloatName)
      .Field("_floatValue", &RandomAnimParameter::FloatValue);
}

void RandomAnimBehaviorData::Describe(Description<RandomAnimBehaviorData>& d) {
  d.Name("Ombrel.Keldra.Reading.Shared.V1.Utilities.RandomAnimBehaviorData")
      .Field("_animationStateName", &RandomAnimBehaviorData::AnimationStateName)
      .Field("_randomAnimParameters", &RandomAnimBehaviorData::RandomAnimParameters)
      .Field("_minIterationCount", &RandomAnimBehaviorData::MinIterationCount)
      .Field("_maxIterationCount", &RandomAnimBehaviorData::MaxIterationCount)
      .Field("_isRandomIterationCount", &RandomAnimBehaviorData::IsRandomIterationCount);
}

RandomAnimationModel::RandomAnimationModel(IEngineViewInjector& viewInjector,
                                           Shared<RandomAnimBehaviorData> behaviorData,
                                           Shared<IdleAnimation::AnimatorStateMachine> stateMachine,
                                           std::string animatorPath)
    : BehaviorData(std::move(behaviorData)), AnimatorStateMachine(std::move(stateMachine)) {
  // The view's references are looked up under this key, so making another model before the view is
  // built would redirect them.
  viewInjector.SetVariable<RandomAnimationView>(RandomAnimationView::AnimatorPathKey, std::move(animatorPath));
}

void RandomAnimationView::Describe(Description<RandomAnimationView>& d) {
  d.Bases<View>()
      .Mark(InjectReference(&RandomAnimationView::_animator, AnimatorPathKey))
      .Mark(InjectReference(&RandomAnimationView::_lifeCycle, AnimatorPathKey));
}

void RandomAnimationView::OnReady() {
  // Without the component nothing is subscribed, so the controller isn't told when the object is
  // hidden or shown.
  if (!_lifeCycle) return;
  _lifeCycle->Destroyed.Add({this, &RandomAnimationView::OnDestroyed});
  _lifeCycle->Disabled.Add({this, &RandomAnimationView::OnDisabled});
  _lifeCycle->Enabled.Add({this, &RandomAnimationView::OnEnabled});
}

void RandomAnimationView::TriggerAnimation(const RandomAnimParameter& parameter) {
  if (!IsEnabled || !_animator) return;
  // The values go in before the trigger, so a transition that it starts finds them already set.
  if (!parameter.FloatName.empty()) _animator->SetFloat(parameter.FloatName, parameter.FloatValue);
  if (!parameter.IntName.empty()) _animator->SetInt(parameter.IntName, parameter.IntValue);
  if (!parameter.BoolName.empty()) _animator->SetBool(parameter.BoolName, parameter.BoolValue);
  if (!parameter.TriggerName.empty()) _animator->SetTrigger(parameter.TriggerName);
}

void RandomAnimationController::OnReady() {
  // Breaks with a weight of zero or less are left out. If none remain there is no list, and goals
  // pass without a break.
  std::vector<MutableTuple<RandomAnimParameter, int>> bag;
  for (auto& parameter : Model()->BehaviorData->RandomAnimParameters)
    if (parameter.Weight > 0) bag.push_back({parameter, parameter.Weight});
  if (!bag.empty()) _parameters.emplace(std::move(bag));

  View()->Destroyed.Add({this, &RandomAnimationController::OnHidden});
  View()->Disabled.Add({this, &RandomAnimationController::OnHidden});
  View()->Enabled.Add({this, &RandomAnimationController::OnShown});
  DrawGoal();
}

void RandomAnimationController::SetIsEnabled(bool truth) {
  // Setting the same value again does nothing, so the loops counted so far aren't lost. A change
  // clears the count but keeps the goal already drawn.
  if (std::exchange(View()->IsEnabled, truth) == truth) return;
  _currentIterations = 0;
  SetCounting(truth);
}

// Runs when the goal is reached, but can also be called earlier; either way the count starts over
// and a new goal is drawn.
void RandomAnimationController::ForceCompleteIterationSet() {
  _currentIterations = 0;
  if (_parameters) View()->TriggerAnimation(_parameters->GetRandom());
  DrawGoal();
}

// The upper bound of the draw is exclusive, hence the 1 added: with bounds of 2 and 4 it is called
// with 2 and 5, and gives 2, 3 or 4.
void RandomAnimationController::DrawGoal() {
  auto& data = *Model()->BehaviorData;
  _nextIterationGoal = data.IsRandomIterationCount
                           ? MathUtilities::GetRandom(data.MinIterationCount, data.MaxIterationCount + 1)
                           : data.MinIterationCount;
}

void RandomAnimationController::SetCounting(bool isCounting) {
  auto& loops = Model()->AnimatorStateMachine->StateIterated;
  // Removed first, so that being switched on and then shown doesn't count each loop twice.
  loops.Remove({this, &RandomAnimationController::OnStateIterated});
  if (isCounting) loops.Add({this, &RandomAnimationController::OnStateIterated});
}

void RandomAnimationController::OnStateIterated(Ref<Object>, AnimatorStateEventArgs) {
  // A goal of 0 acts like 1, since the count is raised before it is compared.
  if (++_currentIterations >= _nextIterationGoal) ForceCompleteIterationSet();
}

void RandomizedAnimationFactory::Describe(Description<RandomizedAnimationFactory>& d) {
  d.Bases<ControllerFactory>().Mark(Injects<&RandomizedAnimationFactory::_engineViewInjector>());
}

std::vector<Shared<RandomAnimationController>> RandomizedAnimationFactory::Create(Ref<SceneObject> owner,
                                                                                  const std::string& animatorPath) {
  auto animator = TransformUtilities::GetComponentInChild<Animator>(owner, animatorPath);
  if (!animator) return {};

  std::vector<Shared<RandomAnimationController>> controllers;
  for (auto& state : animator->Behaviours<AnimatorStateMachine>()) {
    for (auto& data : _randomAnimBehaviorData) {
      // Names must match exactly, case included. Data listed twice gives two controllers for the
      // same state.
      if (data->AnimationStateName != state->StateName()) continue;
      auto model = Make<RandomAnimationModel>(*_engineViewInjector, data, state, animatorPath);
      controllers.push_back(Build<IRandomAnimationController, IRandomAnimationView>(owner, model));
    }
  }
  return controllers;
}

}  // namespace Ombrel::Keldra::Reading::IdleAnimation
