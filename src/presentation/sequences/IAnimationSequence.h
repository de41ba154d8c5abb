#pragma once
#include <string>

#include "host/core/Callback.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::AnimationSequencing::Interfaces {

class IAnimationSequence;
using AnimationCallback = Host::Callback<Host::Ref<IAnimationSequence>>;

// A piece of presentation (an intro, an outro, a transition) that tells its owner when it begins, when the
// next one may be linked in, when the next screen may load behind it, when it is complete and when it is gone.
class IAnimationSequence {
 public:
  virtual ~IAnimationSequence() = default;

  virtual std::string Name() const = 0;
  virtual bool PlayOnAwake() const = 0;

  virtual IAnimationSequence& AddAnimationBeginCallback(AnimationCallback callback) = 0;
  virtual IAnimationSequence& AddAnimationCompleteCallback(AnimationCallback callback) = 0;
  virtual IAnimationSequence& AddAnimationLinkCallback(AnimationCallback callback) = 0;
  virtual IAnimationSequence& AddLoadNextScreenCallback(AnimationCallback callback) = 0;
  virtual IAnimationSequence& AddOnDestroyedCallback(AnimationCallback callback) = 0;

  virtual void Play() = 0;
  virtual void Pause() = 0;
  virtual void Unpause() = 0;
  virtual void GlobalPause() = 0;  // on behalf of the manager; the two pauses do not end each other
  virtual void GlobalUnpause() = 0;

  virtual Host::Ref<Host::SceneObject> SceneObject() const = 0;  // that carries it, if any
  virtual void Stop(bool forceCallbacks) = 0;                    // forced, it first fires all its callbacks
};

}  // namespace Ombrel::AnimationSequencing::Interfaces
