/*
 * Turns an animator's callbacks into events for subscribers, adding the name set for the state. It
 * also keeps the time since the state was entered or last looped, and reports loops from that.
 */
#include "legacy/game-kit/idle-animation/AnimatorStateMachine.h"

#include "host/animators/Animator.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::IdleAnimation {

void AnimatorStateMachine::Describe(Description<AnimatorStateMachine>& d) {
  d.Name("Ombrel.Keldra.Reading.Shared.V1.Animation.AnimatorStateMachine")
      .Bases<StateBehaviour>()
      .Field("_stateName", &AnimatorStateMachine::_stateName);
}

void AnimatorStateMachine::OnEnter(Animator& animator, const StateInfo& state) {
  _elapsedTimeInState = {};
  Raise(StateEntered, animator, state);
}

void AnimatorStateMachine::OnUpdate(Animator& animator, const StateInfo& state) {
  Raise(StateUpdated, animator, state);
  _elapsedTimeInState += The<Frames>().Delta();
  // At most one loop is reported per frame, and the time must exceed the length: with a length of
  // 0.9s and frames of 0.33s, the third frame, at 0.99s, counts.
  if (_elapsedTimeInState <= state.Length()) return;
  _elapsedTimeInState = {};
  Raise(StateIterated, animator, state);
}

void AnimatorStateMachine::OnPosed(Animator& animator, const StateInfo& state) {
  Raise(StateMoved, animator, state);
  Raise(StateIKd, animator, state);
}

void AnimatorStateMachine::OnExit(Animator& animator, const StateInfo& state) { Raise(StateExited, animator, state); }

void AnimatorStateMachine::OnGroupEnter(Animator& animator, int pathHash) {
  StateMachineEntered.Raise(this, {animator, pathHash});
}

void AnimatorStateMachine::OnGroupExit(Animator& animator, int pathHash) {
  StateMachineExited.Raise(this, {animator, pathHash});
}

void AnimatorStateMachine::Raise(const StateEvent& event, Animator& animator, const StateInfo& state) {
  // Without subscribers the arguments, with their copy of the name, aren't built every frame.
  if (!event.IsEmpty()) event.Raise(this, {_stateName, animator, state, state.Layer});
}

}  // namespace Ombrel::Keldra::Reading::IdleAnimation
