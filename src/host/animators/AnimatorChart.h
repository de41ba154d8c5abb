#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "host/animators/AnimationClip.h"
#include "host/animators/StateBehaviour.h"

namespace Host {

struct AnimatorParameter {
  enum class Type { Trigger, Bool, Int, Float };

  std::string Name;
  int Hash = 0;
  Type Kind = Type::Trigger;
  double Initial = 0;  // 1 is true
};

struct AnimatorCondition {
  enum class Test { Equal, NotEqual, Less, Greater };

  bool HoldsFor(double value) const;

  std::size_t Parameter = 0;
  Test Kind = Test::NotEqual;
  double Number = 0;
};

struct AnimatorTransition {
  std::size_t To = 0;
  std::vector<AnimatorCondition> Conditions;
  float After = 0;  // how far the state must have played
  Duration Fade{};
};

struct AnimatorState {
  // Other clips than its own, for certain whole values of a parameter.
  struct ClipTable {
    std::size_t Parameter = 0;
    std::map<double, Shared<AnimationClip>> Clips;
  };

  bool Is(AnimatorName name) const { return name.Hash() == NameHash || name.Hash() == PathHash; }

  std::string Name;
  int NameHash = 0, PathHash = 0;
  std::vector<std::string> Tags;
  Shared<AnimationClip> Clip;
  double Speed = 1;
  std::optional<ClipTable> Pick;
  std::optional<std::size_t> TimeBy, SpeedBy;  // parameters
  Vector2 TimeRange{0, 1};                     // the values that stand for the clip's start and end
  std::vector<AnimatorTransition> Transitions;
  std::vector<Shared<StateBehaviour>> Behaviours;  // each animator copies them
  std::optional<std::size_t> Group;
};

struct AnimatorGroup {
  std::string Name;
  int PathHash = 0;
  std::vector<Shared<StateBehaviour>> Behaviours;
};

struct AnimatorLayer {
  std::string Name = "Base";
  float Weight = 1;
  std::vector<AnimatorState> States;  // it begins in the first
  std::vector<AnimatorTransition> FromAnyState;
  std::vector<AnimatorGroup> Groups;
  std::vector<Shared<StateBehaviour>> Behaviours;  // they hear all of its states
};

// What an animator goes by (`Name.animator.json`, see docs/motion.md): parameters, and layers of states.
class AnimatorChart final : public Asset {
 public:
  static Shared<AnimatorChart> Read(const Json& json, JsonReader& reader);

  std::optional<std::size_t> FindParameter(AnimatorName name) const;
  std::vector<Shared<AnimationClip>> Clips() const;  // each once

  std::vector<AnimatorParameter> Parameters;
  std::vector<AnimatorLayer> Layers;
};

// Its key, or the chart in place.
template <>
struct Value<Shared<AnimatorChart>> {
  static void Read(Shared<AnimatorChart>& chart, const Json& json, JsonReader& reader);
};

}  // namespace Host
