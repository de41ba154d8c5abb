/*
 * Runs begin, link and load callbacks during the call that adds them, and holds those for
 * completion and destruction until Dispose. The constructor starts the delay that ends there.
 */
#include "presentation/sequences/BlankAnimationSequence.h"

#include "host/tasks/Waits.h"

namespace Ombrel::AnimationSequencing {

using Interfaces::AnimationCallback;
using Interfaces::IAnimationSequence;

IAnimationSequence& BlankAnimationSequence::CallNow(const AnimationCallback& callback) {
  callback(this);
  return *this;
}

IAnimationSequence& BlankAnimationSequence::AddAnimationCompleteCallback(AnimationCallback callback) {
  _onCompleteListener.AddCallback(std::move(callback));
  return *this;
}

IAnimationSequence& BlankAnimationSequence::AddOnDestroyedCallback(AnimationCallback callback) {
  _onDestroyedListener.AddCallback(std::move(callback));
  return *this;
}

// Completion fires before destruction. Clearing afterwards keeps a later Dispose, such as the
// delayed one, from calling the same callbacks again.
void BlankAnimationSequence::Dispose() {
  _onCompleteListener.Invoke(this);
  _onDestroyedListener.Invoke(this);
  _onCompleteListener.ClearCallbacks();
  _onDestroyedListener.ClearCallbacks();
}

Host::Task<> BlankAnimationSequence::DelayedDestroy() {
  co_await Host::Delay(DeleteDelay);
  Dispose();
}

}  // namespace Ombrel::AnimationSequencing
