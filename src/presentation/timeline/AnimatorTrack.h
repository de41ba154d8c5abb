#pragma once
#include <string>
#include <vector>

#include "host/animators/Animator.h"
#include "host/timelines/Track.h"

namespace Ombrel::TimelineTracks {

// Sets parameters of the track's animator, in the order of its list.
class AnimatorControlClip final : public Host::ClipContent {
 public:
  enum class AnimatorParameterType { Bool, Float, Int, Trigger };

  struct AnimatorParameterData {
    static void Describe(Host::Description<AnimatorParameterData>& d);

    std::string ParameterName;
    AnimatorParameterType ParameterType = AnimatorParameterType::Bool;
    bool BoolValue = false;
    float FloatValue = 0;
    int IntValue = 0;
  };

  static void Describe(Host::Description<AnimatorControlClip>& d);
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;

 private:
  std::vector<AnimatorParameterData> _parameterList;
};

// Fades the track's animator into a state.
class AnimatorTransitionClip final : public Host::ClipContent {
 public:
  enum class TransitionMethod { CrossFade, CrossFadeInFixedTime };  // over a part of the state's length; over seconds

  static void Describe(Host::Description<AnimatorTransitionClip>& d);
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;

 private:
  std::string _stateName;
  float _transitionDuration = 0.5f;
  TransitionMethod _transitionMethod = TransitionMethod::CrossFadeInFixedTime;
};

// Drives an animator from a timeline. What its clips set stays when they end.
class AnimatorTrack final : public Host::TrackOf<Host::Animator, AnimatorControlClip, AnimatorTransitionClip> {
 public:
  static void Describe(Host::Description<AnimatorTrack>& d) { d.Bases<Track>(); }
};

}  // namespace Ombrel::TimelineTracks
