/*
 * Answers what a chart is asked once it has been read: whether a condition holds for a parameter's
 * value, where a named parameter stands, and which clips its states can play.
 */
#include "host/animators/AnimatorChart.h"

#include <algorithm>

namespace Host {

bool AnimatorCondition::HoldsFor(double value) const {
  // clang-format off
  switch (Kind) {
    case Test::Equal: return value == Number;
    case Test::NotEqual: return value != Number;
    case Test::Less: return value < Number;
    case Test::Greater: return value > Number;
  }
  // clang-format on
}

std::optional<std::size_t> AnimatorChart::FindParameter(AnimatorName name) const {
  // Names are compared by hash alone, so a parameter may also be asked for by number.
  for (std::size_t i = 0; i < Parameters.size(); ++i)
    if (Parameters[i].Hash == name.Hash()) return i;
  return std::nullopt;
}

std::vector<Shared<AnimationClip>> AnimatorChart::Clips() const {
  std::vector<Shared<AnimationClip>> clips;
  auto add = [&](const Shared<AnimationClip>& clip) {
    // A clip that several states or picks share stays at the place where it first came up.
    if (std::find(clips.begin(), clips.end(), clip) == clips.end()) clips.push_back(clip);
  };
  for (auto& layer : Layers)
    for (auto& state : layer.States) {
      add(state.Clip);
      if (!state.Pick) continue;
      for (auto& [value, clip] : state.Pick->Clips) add(clip);
    }
  return clips;
}

void Value<Shared<AnimatorChart>>::Read(Shared<AnimatorChart>& chart, const Json& json, JsonReader& reader) {
  chart = json.is_object() ? AnimatorChart::Read(json, reader)
                           : reader.ReadObject(TypeInfo::Of<AnimatorChart>(), json).As<AnimatorChart>();
}

}  // namespace Host
