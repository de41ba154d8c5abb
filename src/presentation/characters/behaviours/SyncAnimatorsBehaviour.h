#pragma once
#include <string>
#include <vector>

#include "presentation/characters/behaviours/BaseBehaviour.h"

namespace Ombrel::KeldraAnimationBehaviours {

// Keeps the other animators below its own, or below an ancestor, in step with it: it makes them play a state at its
// own time, and hands on what the random behaviours of its state have chosen. Those switched off are left out.
class SyncAnimatorsBehaviour final : public BaseBehaviour {
 public:
  enum class SyncTimeMode { Exact, Normalized };  // the same seconds, or the same part of a round
  using Animators = std::vector<Host::Ref<Host::Animator>>;
  static void Describe(Host::Description<SyncAnimatorsBehaviour>& d);

  const Animators& GetAnimators(Host::Animator& animator);
  void FindAnimators(Host::Animator& animator);

  void Sync(Host::Animator& animator, const Host::StateInfo& stateInfo);
  void SyncSpeeds(Host::Animator& animator, float speed);
  void SyncFloats(Host::Animator& animator, const std::string& name, float value);
  void SyncIntegers(Host::Animator& animator, const std::string& name, int value);
  void SyncBools(Host::Animator& animator, const std::string& name, bool value);
  void SyncTriggers(Host::Animator& animator, const std::string& name);

  std::string StateName;
  SyncTimeMode SyncMode = SyncTimeMode::Exact;
  bool GetAnimatorsOnce = true, FindChildrenOfAncestor = false;
  int AncestorLevel = 1;  // beyond the top is the top

 private:
  void StateAction(Host::Animator& animator, const Host::StateInfo& stateInfo, State) override {
    Sync(animator, stateInfo);
  }
  Animators ActiveAnimators(Host::Animator& animator);

  Animators _animators;
};

}  // namespace Ombrel::KeldraAnimationBehaviours
