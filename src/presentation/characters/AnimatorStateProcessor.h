/*
 * Passes on an animator's entering and leaving of states as two events, each with the animator and
 * the state. CharacterAnimatorDirector gets the instance through FirstOf, then adds its handlers
 * and removes them as it follows a sequence.
 */
#pragma once
#include "host/animators/Animator.h"
#include "host/animators/StateBehaviour.h"
#include "host/core/Event.h"

namespace Ombrel::AnimatedCharacters::AnimatorSupport {

// Tells code which states are entered and left. It stands among the "behaviours" of a character's base layer.
class AnimatorStateProcessor final : public Host::StateBehaviour {
 public:
  using StateEvent = Host::Event<Host::Ref<Host::Animator>, Host::StateInfo>;

  static void Describe(Host::Description<AnimatorStateProcessor>& d) { d.Bases<StateBehaviour>(); }
  // Null if the animator has none. Of several only the first is given, so what the others raise
  // isn't heard by those who subscribe through here.
  static Host::Shared<AnimatorStateProcessor> FirstOf(Host::Animator& animator) {
    auto all = animator.Behaviours<AnimatorStateProcessor>();
    return all.empty() ? nullptr : all.front();
  }

  void OnEnter(Host::Animator& animator, const Host::StateInfo& state) override {
    AnimatorStateEnterEvent.RaiseGuarded(animator, state);
  }
  void OnExit(Host::Animator& animator, const Host::StateInfo& state) override {
    AnimatorStateExitEvent.RaiseGuarded(animator, state);
  }

  StateEvent AnimatorStateEnterEvent, AnimatorStateExitEvent;
};

}  // namespace Ombrel::AnimatedCharacters::AnimatorSupport
