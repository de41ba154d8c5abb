/*
 * Tracks running sequences and relays one global pause flag to them through the OnPaused and
 * OnUnpaused events. Adding a sequence subscribes it to both events and hooks its destroyed
 * callback, which leads back to RemoveActiveAnimationSequence, so a sequence leaves the list
 * without its owner's help.
 */
#include "presentation/sequences/AnimationSequenceManager.h"

#include <algorithm>

using namespace Host;

namespace Ombrel::AnimationSequencing::Managers {

using Interfaces::IAnimationSequence;

void AnimationSequenceManager::SetAnimationsPaused(bool arePaused) {
  // The flag changes before the event is raised, so handlers read the new value; setting the same
  // value again raises nothing.
  if (std::exchange(_animationsPaused, arePaused) != arePaused) (arePaused ? OnPaused : OnUnpaused).Raise();
}

bool AnimationSequenceManager::IsActive(const IAnimationSequence* sequence) const {
  return std::find(_activeAnimations.begin(), _activeAnimations.end(), sequence) != _activeAnimations.end();
}

void AnimationSequenceManager::AddActiveAnimationSequence(Ref<IAnimationSequence> newAnimationSequence,
                                                          bool ignoreGlobalPauseOnCreation) {
  // A second add would subscribe the sequence twice, so null and already tracked ones are turned
  // away.
  if (!newAnimationSequence || IsActive(newAnimationSequence.Get())) return;
  newAnimationSequence->AddOnDestroyedCallback({this, &AnimationSequenceManager::RemoveActiveAnimationSequence});
  if (_animationsPaused && !ignoreGlobalPauseOnCreation) newAnimationSequence->GlobalPause();
  OnPaused.Add({newAnimationSequence, &IAnimationSequence::GlobalPause});
  OnUnpaused.Add({newAnimationSequence, &IAnimationSequence::GlobalUnpause});
  _activeAnimations.push_back(newAnimationSequence);
}

void AnimationSequenceManager::RemoveActiveAnimationSequence(Ref<IAnimationSequence> sequence) {
  if (!IsActive(sequence.Get())) return;
  OnPaused.Remove({sequence, &IAnimationSequence::GlobalPause});
  OnUnpaused.Remove({sequence, &IAnimationSequence::GlobalUnpause});
  std::erase(_activeAnimations, sequence.Get());
}

}  // namespace Ombrel::AnimationSequencing::Managers
