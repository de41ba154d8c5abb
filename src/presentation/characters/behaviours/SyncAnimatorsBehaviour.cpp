/*
 * Passes one animator's state time, speed, parameters and triggers to a group of others. Each Sync
 * method asks ActiveAnimators for its targets, which filters a copy of the list that GetAnimators
 * keeps or renews through FindAnimators.
 */
#include "presentation/characters/behaviours/SyncAnimatorsBehaviour.h"

namespace Ombrel::KeldraAnimationBehaviours {

using namespace Host;

void SyncAnimatorsBehaviour::Describe(Description<SyncAnimatorsBehaviour>& d) {
  d.Bases<BaseBehaviour>()
      .Field("m_stateName", &SyncAnimatorsBehaviour::StateName)
      .Field("m_syncTimeMode", &SyncAnimatorsBehaviour::SyncMode)
      .Field("m_getAnimatorsOnce", &SyncAnimatorsBehaviour::GetAnimatorsOnce)
      .Field("m_findChildrenOfAncestor", &SyncAnimatorsBehaviour::FindChildrenOfAncestor)
      .Field("m_ancestorLevel", &SyncAnimatorsBehaviour::AncestorLevel);
}

const SyncAnimatorsBehaviour::Animators& SyncAnimatorsBehaviour::GetAnimators(Animator& animator) {
  // An empty list is searched for again even with GetAnimatorsOnce, so animators that appear later
  // can still be found.
  if (_animators.empty() || !GetAnimatorsOnce) FindAnimators(animator);
  return _animators;
}

void SyncAnimatorsBehaviour::FindAnimators(Animator& animator) {
  Ref<SceneObject> root = animator.Owner();
  // Level 1 starts from the parent, level 2 from the parent's parent; an object without a parent
  // ends the climb early.
  if (FindChildrenOfAncestor)
    for (int level = 0; level < AncestorLevel && root->Parent(); ++level) root = root->Parent();
  // Those switched off are kept as well, because the list may be reused after they are switched
  // on.
  _animators = root->GetAllBelow<Animator>(Inactive::Included);
  // Without this the animator would be told to play its own state again.
  std::erase(_animators, &animator);
}

SyncAnimatorsBehaviour::Animators SyncAnimatorsBehaviour::ActiveAnimators(Animator& animator) {
  // This must stay a copy: the erasing below would otherwise shrink the kept list for good.
  auto active = GetAnimators(animator);
  std::erase_if(active, [](auto& each) { return !each || !each->Owner().IsActive(); });
  return active;
}

void SyncAnimatorsBehaviour::Sync(Animator& animator, const StateInfo& stateInfo) {
  for (auto& other : ActiveAnimators(animator)) {
    // At progress 0.5 of a 4 second state, Exact starts the others 2 seconds in, whatever their
    // own length, and Normalized starts them halfway. The layer is 0 in both calls, but stands
    // last in PlayAt and second in Play.
    if (SyncMode == SyncTimeMode::Exact)
      other->PlayAt(StateName, stateInfo.Progress * stateInfo.Length(), 0);
    else
      other->Play(StateName, 0, stateInfo.Progress);
  }
}

void SyncAnimatorsBehaviour::SyncSpeeds(Animator& animator, float speed) {
  for (auto& other : ActiveAnimators(animator)) other->Speed = speed;
}

void SyncAnimatorsBehaviour::SyncFloats(Animator& animator, const std::string& name, float value) {
  for (auto& other : ActiveAnimators(animator)) other->SetFloat(name, value);
}

void SyncAnimatorsBehaviour::SyncIntegers(Animator& animator, const std::string& name, int value) {
  for (auto& other : ActiveAnimators(animator)) other->SetInt(name, value);
}

void SyncAnimatorsBehaviour::SyncBools(Animator& animator, const std::string& name, bool value) {
  for (auto& other : ActiveAnimators(animator)) other->SetBool(name, value);
}

void SyncAnimatorsBehaviour::SyncTriggers(Animator& animator, const std::string& name) {
  for (auto& other : ActiveAnimators(animator)) other->SetTrigger(name);
}

}  // namespace Ombrel::KeldraAnimationBehaviours
