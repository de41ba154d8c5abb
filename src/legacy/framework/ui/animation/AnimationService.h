/*
 * Declares the service that hooks callbacks to the start and end of an animator's clips. The four
 * public add and remove methods differ just in the Moment they pass on to Add or Remove, which do
 * the work. The service has no fields: what it registers lives in the clip's events and in a
 * listener on the animator's object.
 */
#pragma once
#include <optional>
#include <string>

#include "host/animators/Animator.h"

namespace Ombrel::UIServices::V1 {
namespace Core {

// Calls back when a clip of an animator starts or ends, by adding an event to that clip. Whatever is missing gives
// false or none.
class AnimationService final : public Host::Object {
 public:
  using Animator = Host::Ref<Host::Animator>;
  using Callback = Host::Callback<>;

  bool IsValidAnimationTrigger(const Animator& animator, const std::string& triggerName) const;
  Host::Shared<Host::AnimationClip> GetAnimationClip(const Animator& animator, const std::string& animationName) const;
  // The event isn't in a clip yet and its time isn't set, but the callback is already registered
  // with the listener. Add fills in the time and appends it.
  std::optional<Host::ClipEvent> CreateAnimationEvent(const Animator& animator, const Callback& callback);

  bool AddAnimationStartedCallback(const Animator& animator, const std::string& animationName,
                                   const Callback& callback) {
    return Add(Moment::Start, animator, animationName, callback);
  }
  bool RemoveAnimationStartedCallback(const Animator& animator, const std::string& animationName,
                                      const Callback& callback) {
    return Remove(Moment::Start, animator, animationName, callback);
  }
  bool AddAnimationCompletedCallback(const Animator& animator, const std::string& animationName,
                                     const Callback& callback) {
    return Add(Moment::End, animator, animationName, callback);
  }
  bool RemoveAnimationCompletedCallback(const Animator& animator, const std::string& animationName,
                                        const Callback& callback) {
    return Remove(Moment::End, animator, animationName, callback);
  }

 private:
  enum class Moment { Start, End };
  // Start is zero and End the clip's full length, so an end event depends on the length at the
  // time of the call.
  static Host::Duration TimeOf(Moment moment, const Host::AnimationClip& clip);

  bool Add(Moment moment, const Animator& animator, const std::string& animationName, const Callback& callback);
  bool Remove(Moment moment, const Animator& animator, const std::string& animationName, const Callback& callback);
};

}  // namespace Core

namespace Interfaces {
using IAnimationService = Core::AnimationService;
}

}  // namespace Ombrel::UIServices::V1
