#pragma once
#include <vector>

#include "host/core/Event.h"
#include "presentation/sequences/IAnimationSequence.h"

namespace Ombrel::AnimationSequencing::Managers {

// Keeps the live sequences of a container until they are gone, and pauses and resumes them all at once.
class AnimationSequenceManager final : public Host::Object {
 public:
  bool AnimationsPaused() const { return _animationsPaused; }
  void SetAnimationsPaused(bool arePaused);

  // One that ignores the pause that is on now still follows later changes.
  void AddActiveAnimationSequence(Host::Ref<Interfaces::IAnimationSequence> newAnimationSequence,
                                  bool ignoreGlobalPauseOnCreation);
  void RemoveActiveAnimationSequence(Host::Ref<Interfaces::IAnimationSequence> sequence);

  Host::Event<> OnPaused, OnUnpaused;

 private:
  bool IsActive(const Interfaces::IAnimationSequence* sequence) const;

  std::vector<Host::Shared<Interfaces::IAnimationSequence>> _activeAnimations;
  bool _animationsPaused = false;
};

}  // namespace Ombrel::AnimationSequencing::Managers
