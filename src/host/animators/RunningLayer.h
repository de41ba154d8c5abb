#pragma once
#include <optional>
#include <vector>

#include "host/animators/Animator.h"

namespace Host {

// Where one layer of one animator stands, with that animator's copies of the layer's behaviours.
class RunningLayer final : public Object {
 public:
  RunningLayer(Animator& animator, int index);

  const Shared<AnimatorChart>& Chart() const { return _chart; }
  StateInfo Info() const;
  const Shared<AnimationClip>& ClipFor(const AnimatorState& state) const;  // the one that it would pick now
  bool IsEntering() const { return _isEntryDue || _isLeaving; }
  void CollectBehaviours(std::vector<Shared<StateBehaviour>>& all) const;

  void Restart();
  void Retire() { ++_restarts; }  // a pass that is under way goes no further
  void Play(std::size_t state, Duration time, Duration fade);

  // A pass, in this order.
  void Advance(Duration passed);
  void Mix();
  void TellPosed();

  float Weight;

 private:
  using Behaviours = std::vector<Shared<StateBehaviour>>;
  using Hook = void (StateBehaviour::*)(Animator&, const StateInfo&);

  const AnimatorState& State() const { return _layer.States[_state]; }
  Behaviours CopiesOf(const Behaviours& originals) const;
  double ValueOf(std::size_t parameter) const { return _animator._values[parameter].Value; }
  void FollowPick();
  Playhead Shown(const AnimatorState& state, const Playhead& own) const;
  void MixNext();
  void Begin(std::size_t state, Duration time, Duration fade);
  const AnimatorTransition* DueTransition() const;
  bool IsDue(const AnimatorTransition& transition) const;
  bool UsesTrigger(const AnimatorTransition& transition) const;
  bool IsTrigger(const AnimatorCondition& condition) const;
  void Take(const AnimatorTransition& transition);
  void TellEntry();
  void Tell(Hook hook, const StateInfo& info);
  void TellGroup(void (StateBehaviour::*hook)(Animator&, int), std::optional<std::size_t> group);

  Animator& _animator;
  Shared<AnimatorChart> _chart;
  const AnimatorLayer& _layer;
  int _index;
  Behaviours _ofLayer;
  std::vector<Behaviours> _ofGroups, _ofStates;

  std::size_t _state = 0;
  const Shared<AnimationClip>* _picked = nullptr;  // in the chart
  Playhead _playhead;
  std::optional<Playhead> _left;  // the state that this pass has left still shows its last pose
  Duration _fade{}, _faded{};
  std::optional<StateInfo> _told;  // the state that the behaviours believe it is in
  bool _isEntryDue = true, _isLeaving = false, _hasShown = false;
  bool _isFresh = true;  // it has just started anew, and takes no transition before its next pass
  int _restarts = 0;
};

}  // namespace Host
