/*
 * Lets animator states set parameters by weighted chance. The base class describes the moments to
 * act at and decides about trigger positions; the two derived classes each implement Act, which
 * picks an entry and writes it to the animator. Earlier field names are listed beside the present
 * ones, so data written with either can be read.
 */
#include "legacy/game-kit/animation/RandomWeightedBehaviours.h"

#include "presentation/characters/behaviours/PickByWeight.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Animations {

using KeldraAnimationBehaviours::PickByWeight;

void BaseAnimBehaviour::Describe(Description<BaseAnimBehaviour>& d) {
  d.Bases<BaseBehaviour>()
      .Field("_states", &BaseAnimBehaviour::States)
      .Field("_iterations", &BaseAnimBehaviour::Iterations)
      .Formerly("m_iterations")
      .Field("_triggerPosition", &BaseAnimBehaviour::TriggerPosition)
      .Formerly("m_triggerPosition");
}

// In a new round of the state each position may trigger again. But if one does so in the very first frame, those behind
// it are not reset, and miss that round.
bool BaseAnimBehaviour::IsAtTriggerPosition(const StateInfo& stateInfo, bool newIteration) {
  float position = TriggerPosition.PositionIn(stateInfo);
  for (auto& value : TriggerPosition.Values) {
    if (newIteration) value.Initialize();
    // At most one position triggers in a call. Those behind it aren't looked at until the next
    // frame, when newIteration may no longer be set.
    if (value.Triggered(position)) return true;
  }
  return false;
}

void RandomWeightedIntegerBehaviour::Int::Describe(Description<Int>& d) {
  d.Field("_weight", &Int::Weight).Formerly("weight").Field("_value", &Int::Value).Formerly("value");
}

void RandomWeightedIntegerBehaviour::Describe(Description<RandomWeightedIntegerBehaviour>& d) {
  d.Name("Ombrel.Keldra.Reading.Shared.V1.Animations.RandomWeightedIntegerBehaviour").Bases<BaseAnimBehaviour>();
  d.Field("_intName", &RandomWeightedIntegerBehaviour::_intName).Formerly("m_intName");
  d.Field("_triggerName", &RandomWeightedIntegerBehaviour::_triggerName).Formerly("m_triggerName");
  d.Field("_ints", &RandomWeightedIntegerBehaviour::_ints).Formerly("m_ints");
  d.Field("_convertToFloats", &RandomWeightedIntegerBehaviour::_convertToFloats).Formerly("m_convertToFloats");
}

void RandomWeightedIntegerBehaviour::Act(Animator& animator, int) {
  // There must be an entry to pick from. Without configuration the list holds one with value 0, so
  // the parameter is then set to 0.
  if (_ints.empty()) return;
  int value = PickByWeight(_ints).Value;
  // The flag has to match the kind of parameter in the animator's chart; the weighted value itself
  // is a whole number either way.
  if (_convertToFloats)
    animator.SetFloat(_intName, value);
  else
    animator.SetInt(_intName, value);
  // The trigger comes after the number, so that a transition it sets off finds the new value.
  if (!_triggerName.empty()) animator.SetTrigger(_triggerName);
}

void RandomWeightedTriggerBehaviour::Trigger::Describe(Description<Trigger>& d) {
  d.Field("_weight", &Trigger::Weight).Formerly("weight").Field("_name", &Trigger::Name).Formerly("name");
}

void RandomWeightedTriggerBehaviour::Describe(Description<RandomWeightedTriggerBehaviour>& d) {
  d.Name("Ombrel.Keldra.Reading.Shared.V1.Animations.RandomWeightedTriggerBehaviour").Bases<BaseAnimBehaviour>();
  d.Field("_triggers", &RandomWeightedTriggerBehaviour::_triggers).Formerly("m_triggers");
}

void RandomWeightedTriggerBehaviour::Act(Animator& animator, int) {
  // An entry without a weight counts as 1, so beside one of weight 3 it is picked a quarter of the
  // time.
  if (!_triggers.empty()) animator.SetTrigger(PickByWeight(_triggers).Name);
}

}  // namespace Ombrel::Keldra::Reading::Animations
