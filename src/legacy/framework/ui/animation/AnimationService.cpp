/*
 * Ties a callback to a moment of a clip in two halves: the listener on the animator's object holds
 * the callback under a key, and the clip holds an event with that key. Adding finds the clip first
 * and then fills both halves; removing empties the listener first and then looks for the event.
 */
#include "legacy/framework/ui/animation/AnimationService.h"

#include <algorithm>

#include "legacy/framework/ui/animation/AnimationEventListener.h"

using namespace Host;

namespace Ombrel::UIServices::V1::Core {

using Listener = Components::AnimationEventListener;

bool AnimationService::IsValidAnimationTrigger(const Animator& animator, const std::string& triggerName) const {
  if (!animator || !animator->Chart() || triggerName.empty()) return false;
  return std::ranges::any_of(animator->Chart()->Parameters, [&](auto& parameter) {
    return parameter.Kind == AnimatorParameter::Type::Trigger && parameter.Name == triggerName;
  });
}

Shared<AnimationClip> AnimationService::GetAnimationClip(const Animator& animator,
                                                         const std::string& animationName) const {
  if (!animator || !animator->Chart() || animationName.empty()) return nullptr;
  for (auto& clip : animator->Chart()->Clips())
    if (clip->Name() == animationName) return clip;
  return nullptr;
}

std::optional<ClipEvent> AnimationService::CreateAnimationEvent(const Animator& animator, const Callback& callback) {
  if (!animator || !callback) return std::nullopt;
  // The first callback for an animator also puts the listener on its object. The key can't be
  // NoKey, since an empty callback was turned away above.
  int key = animator->Owner().GetOrAdd<Listener>()->AddCallback(callback);
  return ClipEvent{.Method = Listener::EventHandlerMethod, .Argument = key};
}

Duration AnimationService::TimeOf(Moment moment, const AnimationClip& clip) {
  return moment == Moment::End ? clip.Length() : Duration::zero();
}

bool AnimationService::Add(Moment moment, const Animator& animator, const std::string& animationName,
                           const Callback& callback) {
  auto clip = GetAnimationClip(animator, animationName);
  // Checked before the callback is stored; otherwise a wrong clip name would leave an entry in the
  // listener that no event calls.
  if (!clip) return false;
  auto event = CreateAnimationEvent(animator, callback);
  if (!event) return false;
  event->Time = TimeOf(moment, *clip);
  clip->Events.push_back(*event);
  return true;
}

// Without its clip the event stays, and calls nothing once the listener has let the callback go.
bool AnimationService::Remove(Moment moment, const Animator& animator, const std::string& animationName,
                              const Callback& callback) {
  auto listener = animator ? animator->Owner().Get<Listener>() : nullptr;
  int key = listener ? listener->RemoveCallback(callback) : Listener::NoKey;
  if (key == Listener::NoKey) return false;

  if (auto clip = GetAnimationClip(animator, animationName)) {
    auto event = std::ranges::find_if(clip->Events, [&](auto& each) {
      // A callback added for both start and end has one key, so the time tells its two events
      // apart: 0 and 1 second in a clip of that length. One event goes for each entry removed.
      return each.Method == Listener::EventHandlerMethod && each.Argument == key && each.Time == TimeOf(moment, *clip);
    });
    if (event != clip->Events.end()) clip->Events.erase(event);
  }
  return true;
}

}  // namespace Ombrel::UIServices::V1::Core
