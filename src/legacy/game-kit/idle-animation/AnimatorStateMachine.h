#pragma once
#include <string>

#include "host/animators/StateBehaviour.h"
#include "host/core/Event.h"
#include "host/types/Description.h"

namespace Ombrel {
namespace Keldra::Reading::IdleAnimation {

struct AnimatorStateEventArgs {
  std::string State;  // the behaviour's name for it
  Host::Ref<Host::Animator> Animator;
  Host::StateInfo StateInfo;
  int LayerIndex;
};

struct AnimatorStateMachineEventArgs {
  Host::Ref<Host::Animator> Animator;
  int StateMachinePathHash;
};

// Stands on an animator's state, and tells code what happens to it.
class AnimatorStateMachine final : public Host::StateBehaviour {
 public:
  using StateEvent = Host::Event<Host::Ref<Host::Object>, AnimatorStateEventArgs>;
  using MachineEvent = Host::Event<Host::Ref<Host::Object>, AnimatorStateMachineEventArgs>;
  using AnimatorStateEventHandler = StateEvent::Handler;
  using AnimatorStateMachineEventHandler = MachineEvent::Handler;

  static void Describe(Host::Description<AnimatorStateMachine>& d);

  StateEvent StateEntered, StateExited, StateUpdated;
  StateEvent StateMoved, StateIKd;  // both when the frame's pose is written
  StateEvent StateIterated;         // each time that it has played longer than its length; the rest is not carried over
  MachineEvent StateMachineEntered, StateMachineExited;  // where it stands on a group of states

  const std::string& StateName() const { return _stateName; }

 private:
  void OnEnter(Host::Animator& animator, const Host::StateInfo& state) override;
  void OnUpdate(Host::Animator& animator, const Host::StateInfo& state) override;
  void OnPosed(Host::Animator& animator, const Host::StateInfo& state) override;
  void OnExit(Host::Animator& animator, const Host::StateInfo& state) override;
  void OnGroupEnter(Host::Animator& animator, int pathHash) override;
  void OnGroupExit(Host::Animator& animator, int pathHash) override;
  void Raise(const StateEvent& event, Host::Animator& animator, const Host::StateInfo& state);

  std::string _stateName;
  Host::Duration _elapsedTimeInState{};
};

}  // namespace Keldra::Reading::IdleAnimation

using Keldra::Reading::IdleAnimation::AnimatorStateEventArgs;
using Keldra::Reading::IdleAnimation::AnimatorStateMachine;

}  // namespace Ombrel
