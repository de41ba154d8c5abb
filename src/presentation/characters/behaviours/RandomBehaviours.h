#pragma once
#include <optional>
#include <string>
#include <vector>

#include "presentation/characters/behaviours/SyncAnimatorsBehaviour.h"

// The behaviours that leave something to chance, so that copies of a figure don't move alike.
namespace Ombrel::KeldraAnimationBehaviours {

// Starts the state anew at a random place.
class RandomPlayPositionBehaviour final : public BaseBehaviour {
 public:
  static void Describe(Host::Description<RandomPlayPositionBehaviour>& d);

  bool FirstTimeOnly = true;

 private:
  void StateAction(Host::Animator& animator, const Host::StateInfo& stateInfo, State state) override;

  bool _wasRandomized = false;
};

// Base of those that hand their choice on to the sync behaviour of their state, if it has one.
class SyncedBehaviour : public BaseBehaviour {
 public:
  static void Describe(Host::Description<SyncedBehaviour>& d) { d.Bases<BaseBehaviour>(); }

 protected:
  Host::Ref<SyncAnimatorsBehaviour> SyncBehaviour(Host::Animator& animator, int hash);  // kept once it is found
  void SetTriggerOfAll(Host::Animator& animator, int hash, const std::string& triggerName);

 private:
  Host::Ref<SyncAnimatorsBehaviour> _syncBehaviour;
};

// Gives the animator a random speed.
class AnimatorSpeedBehaviour final : public SyncedBehaviour {
 public:
  struct SpeedRange {
    static void Describe(Host::Description<SpeedRange>& d);
    float Min = 0.95f, Max = 1.05f;
  };
  static void Describe(Host::Description<AnimatorSpeedBehaviour>& d);

  bool FirstTimeOnly = true;
  SpeedRange Range;

 private:
  void StateAction(Host::Animator& animator, const Host::StateInfo& stateInfo, State state) override;

  bool _wasRandomized = false;
};

// Sets a parameter to one of several numbers, chosen by weight, and then a trigger if it names one.
class RandomWeightedIntegersBehaviour final : public SyncedBehaviour {
 public:
  struct WeightedInt {
    static void Describe(Host::Description<WeightedInt>& d);
    float Weight = 1;
    int Value = 0;
  };
  static void Describe(Host::Description<RandomWeightedIntegersBehaviour>& d);

  std::optional<int> GetInt() const;  // none of an empty list
  void SetInt(Host::Animator& animator, int hash);

  std::string IntName, TriggerName;
  std::vector<WeightedInt> Ints = std::vector<WeightedInt>(1);
  bool ConvertToFloats = false;

 private:
  void Act(Host::Animator& animator, int hash) override { SetInt(animator, hash); }
};

// Sets one of several triggers, chosen by weight.
class RandomWeightedTriggersBehaviour final : public SyncedBehaviour {
 public:
  struct WeightedTrigger {
    static void Describe(Host::Description<WeightedTrigger>& d);
    float Weight = 1;
    std::string Name;
  };
  static void Describe(Host::Description<RandomWeightedTriggersBehaviour>& d);

  std::optional<std::string> GetTrigger() const;  // none of an empty list

  std::vector<WeightedTrigger> Triggers = std::vector<WeightedTrigger>(1);

 private:
  void Act(Host::Animator& animator, int hash) override;
};

}  // namespace Ombrel::KeldraAnimationBehaviours
