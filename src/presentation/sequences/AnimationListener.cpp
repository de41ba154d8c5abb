/*
 * Holds callbacks in an event that takes each once, and remembers the sequence it was raised with
 * until the callbacks are cleared.
 */
#include "presentation/sequences/AnimationListener.h"

namespace Ombrel::AnimationSequencing::Utilities {

void AnimationListener::AddCallback(Interfaces::AnimationCallback callback) {
  if (!callback) return;
  if (_invoked && !_listener.IsEmpty() && !_listener.Contains(callback)) callback(_animationSequence);
  _listener.Add(std::move(callback));
}

void AnimationListener::Invoke(Host::Ref<Interfaces::IAnimationSequence> sequence) {
  // Stored before raising, so a callback added during the raise already finds the sequence and the
  // flag.
  _animationSequence = sequence;
  _invoked = true;
  _listener.Raise(sequence);
}

void AnimationListener::ClearCallbacks() {
  _listener.Clear();
  _animationSequence = nullptr;
}

}  // namespace Ombrel::AnimationSequencing::Utilities
