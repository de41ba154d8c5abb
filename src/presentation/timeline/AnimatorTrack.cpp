/*
 * Turns the authored settings of two kinds of clip into behaviours that act on the animator bound
 * to the track. `MakeBehaviour` hands a behaviour its own copy of the settings, so a later change
 * to the clip does not reach a behaviour already made. The base calls `Execute` once, in the first
 * frame that has an animator; neither behaviour does anything in later frames or at the end.
 */
#include "presentation/timeline/AnimatorTrack.h"

#include "presentation/timeline/BoundBehaviour.h"

using namespace Host;

namespace Ombrel::TimelineTracks {
namespace {

class AnimatorControlBehaviour final : public BoundBehaviour<Animator> {
 public:
  explicit AnimatorControlBehaviour(std::vector<AnimatorControlClip::AnimatorParameterData> parameterData)
      : BoundBehaviour("No animator assigned!"), _parameterData(std::move(parameterData)) {}

 private:
  void Execute(Animator& animator) override {
    for (auto& entry : _parameterData) SetParameter(animator, entry);
  }

  // An entry holds a value of every kind, but only the one its type names is read. A trigger has
  // no value, so an entry can set it but not clear it. Each type returns from its own case; a new
  // one without a case would do nothing.
  static void SetParameter(Animator& animator, const AnimatorControlClip::AnimatorParameterData& entry) {
    using enum AnimatorControlClip::AnimatorParameterType;
    // clang-format off
    switch (entry.ParameterType) {
      case Bool: return animator.SetBool(entry.ParameterName, entry.BoolValue);
      case Float: return animator.SetFloat(entry.ParameterName, entry.FloatValue);
      case Int: return animator.SetInt(entry.ParameterName, entry.IntValue);
      case Trigger: return animator.SetTrigger(entry.ParameterName);
    }
    // clang-format on
  }

  std::vector<AnimatorControlClip::AnimatorParameterData> _parameterData;
};

class AnimatorTransitionBehaviour final : public BoundBehaviour<Animator> {
 public:
  using Method = AnimatorTransitionClip::TransitionMethod;

  AnimatorTransitionBehaviour(std::string stateName, float duration, Method method)
      : BoundBehaviour("No Animator assigned!"),
        _stateName(std::move(stateName)),
        _duration(duration),
        _method(method) {}

 private:
  void Execute(Animator& animator) override {
    if (_method == Method::CrossFade) animator.FadeToOver(_stateName, _duration);
    // The same number means different things to the two methods. With 0.5 and a state 2 seconds
    // long, `CrossFade` takes 1 second, while this one takes half a second whatever the state's
    // length.
    if (_method == Method::CrossFadeInFixedTime) animator.FadeTo(_stateName, Duration(_duration));
  }

  std::string _stateName;
  float _duration;
  Method _method;
};

}  // namespace

void AnimatorControlClip::AnimatorParameterData::Describe(Description<AnimatorParameterData>& d) {
  // These names are the keys of the authored data, and not all begin with an underscore. Renaming
  // a member is free, but renaming a key loses what was saved under it.
  d.Field("_parameterName", &AnimatorParameterData::ParameterName)
      .Field("parameterType", &AnimatorParameterData::ParameterType)
      .Field("_boolValue", &AnimatorParameterData::BoolValue)
      .Field("_floatValue", &AnimatorParameterData::FloatValue)
      .Field("_intValue", &AnimatorParameterData::IntValue);
}

void AnimatorControlClip::Describe(Description<AnimatorControlClip>& d) {
  d.Bases<ClipContent>().Field("_parameterList", &AnimatorControlClip::_parameterList);
}

Shared<ClipBehaviour> AnimatorControlClip::MakeBehaviour(TimelinePlayer&) {
  return Make<AnimatorControlBehaviour>(_parameterList);
}

void AnimatorTransitionClip::Describe(Description<AnimatorTransitionClip>& d) {
  d.Bases<ClipContent>()
      .Field("_stateName", &AnimatorTransitionClip::_stateName)
      .Field("_transitionDuration", &AnimatorTransitionClip::_transitionDuration)
      .Field("_transitionMethod", &AnimatorTransitionClip::_transitionMethod);
}

Shared<ClipBehaviour> AnimatorTransitionClip::MakeBehaviour(TimelinePlayer&) {
  return Make<AnimatorTransitionBehaviour>(_stateName, _transitionDuration, _transitionMethod);
}

}  // namespace Ombrel::TimelineTracks
