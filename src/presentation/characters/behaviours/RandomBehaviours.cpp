/*
 * Draws random start places, speeds, numbers and triggers for animator states. Choices are set on
 * the behaviour's own animator first; those built on SyncedBehaviour then pass the same result to
 * the state's sync behaviour, so a group shares one draw instead of making several. Weighted
 * choices go through PickByWeight, which needs a list with at least one entry, so empty lists are
 * turned away before it.
 */
#include "presentation/characters/behaviours/RandomBehaviours.h"

#include "host/frame/Chance.h"
#include "presentation/characters/behaviours/PickByWeight.h"

namespace Ombrel::KeldraAnimationBehaviours {

using namespace Host;

// Place

void RandomPlayPositionBehaviour::Describe(Description<RandomPlayPositionBehaviour>& d) {
  d.Bases<BaseBehaviour>().Field("m_firstTimeOnly", &RandomPlayPositionBehaviour::FirstTimeOnly);
}

void RandomPlayPositionBehaviour::StateAction(Animator& animator, const StateInfo& stateInfo, State) {
  // The exchange returns the old flag, so the first run gets false and goes on. Later runs stop
  // here only with FirstTimeOnly.
  if (std::exchange(_wasRandomized, true) && FirstTimeOnly) return;
  // The draw is a share of the state's length, not seconds: 0.25 starts it a quarter of the way
  // in.
  animator.Play(stateInfo.PathHash(), stateInfo.Layer, The<Chance>().Float(0, 1));
}

// Handing on

Ref<SyncAnimatorsBehaviour> SyncedBehaviour::SyncBehaviour(Animator& animator, int hash) {
  // While nothing is found, each call searches again. After that the hash no longer matters, since
  // the found one is returned for any state.
  if (!_syncBehaviour) _syncBehaviour = FindBehaviourOnState<SyncAnimatorsBehaviour>(animator, hash);
  return _syncBehaviour;
}

void SyncedBehaviour::SetTriggerOfAll(Animator& animator, int hash, const std::string& triggerName) {
  // The sync behaviour leaves out the animator it is given, so this one must get the trigger here.
  animator.SetTrigger(triggerName);
  if (auto sync = SyncBehaviour(animator, hash)) sync->SyncTriggers(animator, triggerName);
}

// Speed

void AnimatorSpeedBehaviour::SpeedRange::Describe(Description<SpeedRange>& d) {
  d.Field("m_min", &SpeedRange::Min).Field("m_max", &SpeedRange::Max);
}

void AnimatorSpeedBehaviour::Describe(Description<AnimatorSpeedBehaviour>& d) {
  d.Bases<SyncedBehaviour>()
      .Field("m_firstTimeOnly", &AnimatorSpeedBehaviour::FirstTimeOnly)
      .Field("m_range", &AnimatorSpeedBehaviour::Range);
}

void AnimatorSpeedBehaviour::StateAction(Animator& animator, const StateInfo& stateInfo, State) {
  // Draws on the first run, and on later runs only if FirstTimeOnly is off.
  if (!std::exchange(_wasRandomized, true) || !FirstTimeOnly)
    animator.Speed = The<Chance>().Float(Range.Min, Range.Max);
  // Runs even when no new speed was drawn, so that animators switched on since the last time get
  // the current one too.
  if (auto sync = SyncBehaviour(animator, stateInfo.PathHash())) sync->SyncSpeeds(animator, animator.Speed);
}

// Numbers

void RandomWeightedIntegersBehaviour::WeightedInt::Describe(Description<WeightedInt>& d) {
  d.Field("m_weight", &WeightedInt::Weight).Field("m_value", &WeightedInt::Value);
}

void RandomWeightedIntegersBehaviour::Describe(Description<RandomWeightedIntegersBehaviour>& d) {
  d.Bases<SyncedBehaviour>()
      .Field("m_intName", &RandomWeightedIntegersBehaviour::IntName)
      .Field("m_triggerName", &RandomWeightedIntegersBehaviour::TriggerName)
      .Field("m_ints", &RandomWeightedIntegersBehaviour::Ints)
      .Field("m_convertToFloats", &RandomWeightedIntegersBehaviour::ConvertToFloats);
}

std::optional<int> RandomWeightedIntegersBehaviour::GetInt() const {
  if (Ints.empty()) return std::nullopt;
  // With weights 1 and 3 the total is 4, so the shares end at 0.25 and 1: a draw of 0.2 gives the
  // first entry, 0.6 the second.
  return PickByWeight(Ints).Value;
}

void RandomWeightedIntegersBehaviour::SetInt(Animator& animator, int hash) {
  auto chosen = GetInt();
  // An empty list leaves both the parameter and the trigger alone.
  if (!chosen) return;
  auto sync = SyncBehaviour(animator, hash);
  if (ConvertToFloats) {
    animator.SetFloat(IntName, *chosen);
    if (sync) sync->SyncFloats(animator, IntName, *chosen);
  } else {
    animator.SetInt(IntName, *chosen);
    if (sync) sync->SyncIntegers(animator, IntName, *chosen);
  }
  // The trigger comes last, so that the number is already in place on all the animators when a
  // transition it sets off reads it.
  if (!TriggerName.empty()) SetTriggerOfAll(animator, hash, TriggerName);
}

// Triggers

void RandomWeightedTriggersBehaviour::WeightedTrigger::Describe(Description<WeightedTrigger>& d) {
  d.Field("m_weight", &WeightedTrigger::Weight).Field("m_name", &WeightedTrigger::Name);
}

void RandomWeightedTriggersBehaviour::Describe(Description<RandomWeightedTriggersBehaviour>& d) {
  d.Bases<SyncedBehaviour>().Field("m_triggers", &RandomWeightedTriggersBehaviour::Triggers);
}

std::optional<std::string> RandomWeightedTriggersBehaviour::GetTrigger() const {
  if (Triggers.empty()) return std::nullopt;
  return PickByWeight(Triggers).Name;
}

void RandomWeightedTriggersBehaviour::Act(Animator& animator, int hash) {
  // With an empty list no trigger is set, neither here nor on the synced animators.
  if (auto chosen = GetTrigger()) SetTriggerOfAll(animator, hash, *chosen);
}

}  // namespace Ombrel::KeldraAnimationBehaviours
