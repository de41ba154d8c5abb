#pragma once
#include <string>
#include <vector>

#include "presentation/characters/behaviours/BaseBehaviour.h"

// What the games' animators put on their states for variety without code.
namespace Ombrel::Keldra::Reading::Animations {

// Acts at the moments that "_states" lists.
class BaseAnimBehaviour : public KeldraAnimationBehaviours::BaseBehaviour {
 public:
  static void Describe(Host::Description<BaseAnimBehaviour>& d);

 private:
  bool IsAtTriggerPosition(const Host::StateInfo& stateInfo, bool newIteration) override;
};

// Sets a parameter to one of several numbers, chosen by weight, and then a trigger if it names one.
class RandomWeightedIntegerBehaviour final : public BaseAnimBehaviour {
 public:
  static void Describe(Host::Description<RandomWeightedIntegerBehaviour>& d);

 private:
  struct Int {
    static void Describe(Host::Description<Int>& d);
    float Weight = 1;
    int Value = 0;
  };

  void Act(Host::Animator& animator, int hash) override;

  std::string _intName, _triggerName;
  std::vector<Int> _ints = std::vector<Int>(1);
  bool _convertToFloats = false;
};

// Sets one of several triggers, chosen by weight.
class RandomWeightedTriggerBehaviour final : public BaseAnimBehaviour {
 public:
  static void Describe(Host::Description<RandomWeightedTriggerBehaviour>& d);

 private:
  struct Trigger {
    static void Describe(Host::Description<Trigger>& d);
    float Weight = 1;
    std::string Name;
  };

  void Act(Host::Animator& animator, int hash) override;

  std::vector<Trigger> _triggers = std::vector<Trigger>(1);
};

}  // namespace Ombrel::Keldra::Reading::Animations
