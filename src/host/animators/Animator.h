#pragma once
#include <optional>
#include <vector>

#include "host/animators/AnimatorChart.h"
#include "host/animators/Playback.h"
#include "host/animators/Puppet.h"
#include "host/container/Container.h"

namespace Host {

class RunningLayer;

// Moves through the states of its chart as its parameters say, and poses its object with their clips.
// Disabled, it holds its place. Switching its object off takes it back to its first states and values;
// what is set after that stays. A name that the chart lacks only warns.
class Animator final : public Playback {
 public:
  static void Describe(Description<Animator>& d);
  Animator();
  ~Animator() override;

  const Shared<AnimatorChart>& Chart() const { return _chart; }
  void SetChart(Shared<AnimatorChart> chart);  // it starts anew

  bool HasParameter(AnimatorName name) const { return _chart && _chart->FindParameter(name); }
  void SetTrigger(AnimatorName name) { Set(name, 1); }  // until a transition uses it
  void ResetTrigger(AnimatorName name) { Set(name, 0); }
  void SetBool(AnimatorName name, bool value) { Set(name, value); }
  void SetInt(AnimatorName name, int value) { Set(name, value); }
  void SetFloat(AnimatorName name, float value) { Set(name, value); }
  bool Bool(AnimatorName name) { return Get(name) != 0; }  // also whether a trigger is still set
  int Int(AnimatorName name) { return static_cast<int>(Get(name)); }
  float Float(AnimatorName name) { return static_cast<float>(Get(name)); }

  StateInfo State(int layer = 0);                   // a nameless one if there is no such layer
  bool IsEntering(int layer = 0);                   // its behaviours are still to hear of the entry into that state
  std::uint64_t Passes() const { return _passes; }  // that have begun: what is set now is seen by the next
  int LayerCount() const { return _chart ? static_cast<int>(_chart->Layers.size()) : 0; }
  int LayerNamed(std::string_view name) const;  // -1 if there is none
  void SetLayerWeight(int layer, float weight);

  // The state is the current one at once and in the next picture; its behaviours follow in the next pass. Without a
  // layer, the first that has it. The current state restarts in place, which is no new entry.
  void Play(AnimatorName state, std::optional<int> layer = {}, float progress = 0);
  void PlayAt(AnimatorName state, Duration time, std::optional<int> layer = {});
  void FadeTo(AnimatorName state, Duration fade, std::optional<int> layer = {});
  void FadeToOver(AnimatorName state, float partOfItsLength, std::optional<int> layer = {});

  // Its own copies: layer by layer, those of the layer, of its groups and of its states, as they are written.
  template <class T>
  std::vector<Shared<T>> Behaviours() {
    std::vector<Shared<T>> found;
    for (auto& each : AllBehaviours())
      if (auto wanted = each.template As<T>()) found.push_back(wanted);
    return found;
  }

  float Speed = 1;

 private:
  friend class RunningLayer;
  struct ParameterValue {
    double Value;
    bool IsUsed = false;  // a trigger, by some layer in this pass
  };

  struct FoundState {
    RunningLayer* Layer;
    std::size_t Index;
    Duration Length;
  };

  void OnFieldsSet() override;
  void OnDisabled() override;
  void OnDestroyed() override;
  void Advance(Duration passed) override;
  void ShowFirstPose() override;

  void Prepare();
  void ResetValues();
  void Pose();
  ParameterValue* Find(AnimatorName name);
  void Set(AnimatorName name, double value);
  double Get(AnimatorName name);
  void Fire(std::string trigger) { SetTrigger(trigger); }
  std::optional<FoundState> FindState(AnimatorName name, std::optional<int> layer);
  std::vector<Shared<StateBehaviour>> AllBehaviours();

  Shared<AnimatorChart> _chart;
  Injected<Container> _services;
  std::vector<ParameterValue> _values;
  std::vector<Shared<RunningLayer>> _layers;
  Shared<Puppet> _puppet;
  std::uint64_t _passes = 0;
  bool _isPosed = false;
};

}  // namespace Host
