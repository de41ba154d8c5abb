#pragma once
#include <string>

#include "host/animators/AnimatorName.h"
#include "host/core/Duration.h"
#include "host/core/Object.h"

namespace Host {

class Animator;
class AnimationClip;
struct AnimatorState;

// Where a layer stands. Use it in the call or the frame that gave it.
struct StateInfo {
  const std::string& Name() const;
  int NameHash() const;
  int PathHash() const;              // of "Layer.State", or "Layer.Group.State"
  bool Is(AnimatorName name) const;  // its name or its path
  bool HasTag(std::string_view tag) const;
  const Shared<AnimationClip>& Clip() const;  // the one that it has picked
  Duration Length() const;                    // of one round, at the state's own speed

  const AnimatorState* State;
  int Layer;
  float Progress;  // the rounds played since it was entered; it goes on past 1, also without a loop
  const Shared<AnimationClip>* Picked = nullptr;  // in the chart; none is the state's own
};

// Code that content puts on a state, a group of states or a layer. Each animator has its own injected copy,
// which keeps its values from visit to visit. Subclasses name this class among their bases.
class StateBehaviour : public Object {
 public:
  virtual void OnEnter(Animator& animator, const StateInfo& state) {}
  virtual void OnUpdate(Animator& animator, const StateInfo& state) {}  // once in each frame in which the state plays
  virtual void OnPosed(Animator& animator, const StateInfo& state) {}   // later in it, when the pose is written
  virtual void OnExit(Animator& animator, const StateInfo& state) {}

  // On a group, around the calls for each of its states. The hash is that of "Layer.Group".
  virtual void OnGroupEnter(Animator& animator, int pathHash) {}
  virtual void OnGroupExit(Animator& animator, int pathHash) {}
};

}  // namespace Host
