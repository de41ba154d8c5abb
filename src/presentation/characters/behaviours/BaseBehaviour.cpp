/*
 * Turns an animator's callbacks into the moments that content can choose from, and acts at those
 * listed. On an update, the whole part of the state's progress is compared with the stored round
 * number; a difference marks a new round, which rearms the trigger positions and feeds the random
 * round count. Actions end in Act unless a subclass overrides a step on the way. The round number
 * and count outlast a visit, while the positions are rearmed on entry.
 */
#include "presentation/characters/behaviours/BaseBehaviour.h"

#include <algorithm>
#include <cmath>

#include "host/frame/Chance.h"

namespace Ombrel::KeldraAnimationBehaviours {

using namespace Host;

// Int leaves out its upper bound, so a range of 1 to 2 becomes Int(1, 3), which gives 1 or 2.
static int DrawIncluding(int min, int max) { return The<Chance>().Int(min, max + 1); }

// Counting rounds. The legacy games' animators write this record and the next with names like "_min".

void BaseBehaviour::StateIterations::Describe(Description<StateIterations>& d) {
  d.Field("m_min", &StateIterations::Min).Formerly("_min");
  d.Field("m_max", &StateIterations::Max).Formerly("_max");
  d.Field("m_randomStart", &StateIterations::RandomStart);
}

void BaseBehaviour::StateIterations::SetIteration(int iteration) {
  _iteration = iteration;
  --_iterationsRequired;
}

bool BaseBehaviour::StateIterations::Triggered() {
  // The first draw comes after SetIteration, so the first round isn't counted. With Min and Max 2
  // and rounds of 2 s, the end at 2 s draws 2, the one at 4 s leaves 1, and the one at 6 s leaves
  // 0 and fires.
  if (!_initialized) Initialize();
  if (_iterationsRequired >= 1) return false;
  _iterationsRequired = DrawIncluding(Min, Max);
  return true;
}

void BaseBehaviour::StateIterations::Initialize() {
  _initialized = true;
  _iterationsRequired = DrawIncluding(Min, Max);
  // The first count may be cut to nothing: with Min 2, a draw of 2 less 2 is 0, and Triggered then
  // fires in the same call.
  if (RandomStart) _iterationsRequired -= DrawIncluding(0, Min);
}

// Positions within a round

void BaseBehaviour::StateTriggerPosition::StateValue::Describe(Description<StateValue>& d) {
  d.Field("m_value", &StateValue::Value).Formerly("_value");
}

void BaseBehaviour::StateTriggerPosition::Describe(Description<StateTriggerPosition>& d) {
  d.Field("m_values", &StateTriggerPosition::Values).Formerly("_values");
  d.Field("m_mode", &StateTriggerPosition::Mode).Formerly("_mode");
}

void BaseBehaviour::StateTriggerPosition::Initialize() {
  for (auto& value : Values) value.Initialize();
}

float BaseBehaviour::StateTriggerPosition::PositionIn(const StateInfo& stateInfo) const {
  // A progress of 2.75 is 0.75 of the third round; in a state of 2 s, Time mode makes that 1.5.
  float part = stateInfo.Progress - std::floor(stateInfo.Progress);
  return Mode == StateMode::Time ? part * static_cast<float>(stateInfo.Length().count()) : part;
}

bool BaseBehaviour::StateTriggerPosition::Triggered(const StateInfo& stateInfo, bool newIteration) {
  float position = PositionIn(stateInfo);
  // Rearmed before the search, so that a position of 0 can fire in the round's first frame.
  if (newIteration) Initialize();
  // Stops at the first hit and leaves the others armed, so positions passed together fire in
  // successive frames, in list order.
  for (auto& value : Values)
    if (value.Triggered(position)) return true;
  return false;
}

// The moments

void BaseBehaviour::Describe(Description<BaseBehaviour>& d) {
  d.Bases<StateBehaviour>()
      .Field("m_states", &BaseBehaviour::States)
      .Field("m_stateIterations", &BaseBehaviour::Iterations)
      .Field("m_stateTriggerPosition", &BaseBehaviour::TriggerPosition);
}

bool BaseBehaviour::HasState(State state) const { return std::count(States.begin(), States.end(), state) > 0; }

void BaseBehaviour::OnGroupEnter(Animator& animator, int pathHash) {
  _hash = pathHash;
  if (HasState(State::OnStateMachineEnter)) StateMachineAction(animator, pathHash, State::OnStateMachineEnter);
}

void BaseBehaviour::OnGroupExit(Animator& animator, int pathHash) {
  if (HasState(State::OnStateMachineExit)) StateMachineAction(animator, pathHash, State::OnStateMachineExit);
}

void BaseBehaviour::OnEnter(Animator& animator, const StateInfo& stateInfo) {
  _hash = stateInfo.PathHash();
  // A visit may begin with the round number that the last one ended with, and then OnUpdate
  // wouldn't rearm the positions.
  TriggerPosition.Initialize();
  ActIfSelected(animator, stateInfo, State::OnStateEnter);
}

void BaseBehaviour::OnUpdate(Animator& animator, const StateInfo& stateInfo) {
  int iteration = static_cast<int>(std::floor(stateInfo.Progress));
  bool newIteration = iteration != Iterations.Iteration();
  if (HasState(State::OnStatePosition) && IsAtTriggerPosition(stateInfo, newIteration))
    StateAction(animator, stateInfo, State::OnStatePosition);
  if (newIteration) OnStateLoop(animator, stateInfo, iteration);
  ActIfSelected(animator, stateInfo, State::OnStateUpdate);
}

bool BaseBehaviour::IsAtTriggerPosition(const StateInfo& stateInfo, bool newIteration) {
  return TriggerPosition.Triggered(stateInfo, newIteration);
}

// `iteration` is 0 in a state's first frame if its last visit had several rounds. That counts as a round, too.
void BaseBehaviour::OnStateLoop(Animator& animator, const StateInfo& stateInfo, int iteration) {
  // An override that skips this leaves the old number stored, and OnUpdate would take each later
  // frame of the round for a new one.
  Iterations.SetIteration(iteration);
  if (iteration > 0) ActIfSelected(animator, stateInfo, State::OnStateLoop);
  if (iteration == 1) ActIfSelected(animator, stateInfo, State::OnStateEnd);
  if (HasState(State::OnStateIterations) && Iterations.Triggered())
    StateAction(animator, stateInfo, State::OnStateIterations);
}

void BaseBehaviour::OnPosed(Animator& animator, const StateInfo& stateInfo) {
  ActIfSelected(animator, stateInfo, State::OnStateMove);
  ActIfSelected(animator, stateInfo, State::OnStateIK);
}

void BaseBehaviour::OnExit(Animator& animator, const StateInfo& stateInfo) {
  ActIfSelected(animator, stateInfo, State::OnStateExit);
}

void BaseBehaviour::ActIfSelected(Animator& animator, const StateInfo& stateInfo, State state) {
  if (HasState(state)) StateAction(animator, stateInfo, state);
}

void BaseBehaviour::StateMachineAction(Animator& animator, int stateMachinePathHash, State) {
  Act(animator, stateMachinePathHash);
}

void BaseBehaviour::StateAction(Animator& animator, const StateInfo& stateInfo, State) {
  Act(animator, stateInfo.PathHash());
}

}  // namespace Ombrel::KeldraAnimationBehaviours
