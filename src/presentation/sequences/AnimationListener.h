#pragma once
#include "host/core/Event.h"
#include "presentation/sequences/IAnimationSequence.h"

namespace Ombrel::AnimationSequencing::Utilities {

// The callbacks for one event of one sequence, each held once. One that is added after the event is called at once,
// but only if there are others.
class AnimationListener {
 public:
  void AddCallback(Interfaces::AnimationCallback callback);
  void RemoveCallback(const Interfaces::AnimationCallback& callback) { _listener.Remove(callback); }
  void Invoke(Host::Ref<Interfaces::IAnimationSequence> sequence);
  void ClearCallbacks();
  bool Invoked() const { return _invoked; }

 private:
  bool _invoked = false;
  Host::Ref<Interfaces::IAnimationSequence> _animationSequence;
  Host::UniqueEvent<Host::Ref<Interfaces::IAnimationSequence>> _listener;
};

}  // namespace Ombrel::AnimationSequencing::Utilities
