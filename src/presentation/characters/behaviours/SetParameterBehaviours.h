/*
 * Sets one named trigger, bool or integer on the animator each time a behaviour acts. The name and
 * value come from the described fields and go straight to the animator. These derive from
 * BaseBehaviour directly, so unlike the random behaviours they hand nothing on to a sync
 * behaviour.
 */
#pragma once
#include <string>

#include "presentation/characters/behaviours/BaseBehaviour.h"

// The behaviours that set one parameter of their animator.
namespace Ombrel::KeldraAnimationBehaviours {

struct SetTriggerBehaviour final : BaseBehaviour {
  static void Describe(Host::Description<SetTriggerBehaviour>& d) {
    d.Bases<BaseBehaviour>().Field("m_name", &SetTriggerBehaviour::Name);
  }
  void Act(Host::Animator& animator, int) override { animator.SetTrigger(Name); }

  std::string Name;
};

struct SetBoolBehaviour final : BaseBehaviour {
  static void Describe(Host::Description<SetBoolBehaviour>& d) {
    d.Bases<BaseBehaviour>().Field("m_name", &SetBoolBehaviour::Name).Field("m_value", &SetBoolBehaviour::Value);
  }
  void Act(Host::Animator& animator, int) override { animator.SetBool(Name, Value); }

  std::string Name;
  // Starts as true, so the parameter is switched on unless "m_value" or other code changes this.
  bool Value = true;
};

struct SetIntBehaviour final : BaseBehaviour {
  static void Describe(Host::Description<SetIntBehaviour>& d) {
    d.Bases<BaseBehaviour>().Field("m_name", &SetIntBehaviour::Name).Field("m_value", &SetIntBehaviour::Value);
  }
  void Act(Host::Animator& animator, int) override { animator.SetInt(Name, Value); }

  std::string Name;
  int Value = 0;
};

}  // namespace Ombrel::KeldraAnimationBehaviours
