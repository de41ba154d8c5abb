/*
 * Keeps callbacks under integer keys, so that a clip event, which carries just a number, can reach
 * the right one.
 */
#include "legacy/framework/ui/animation/AnimationEventListener.h"

#include <algorithm>

#include "host/frame/Facility.h"

using namespace Host;

namespace Ombrel::UIServices::V1::Components {
namespace {

// One counter serves the listeners of every object, and it starts at 0, clear of NoKey.
struct CallbackKeys final : Facility {
  int Next = 0;
};

}  // namespace

void AnimationEventListener::Describe(Description<AnimationEventListener>& d) {
  d.Method(EventHandlerMethod, &AnimationEventListener::OnEvent);
}

int AnimationEventListener::AddCallback(const Callback<>& callback) {
  if (!callback) return NoKey;
  auto known = std::ranges::find_if(_callbacks, [&](auto& entry) { return entry.Callback == callback; });
  // Adding a callback again reuses its key but still stores an entry: after two adds under key 0,
  // one removal leaves the other entry to answer.
  int key = known == _callbacks.end() ? The<CallbackKeys>().Next++ : known->Key;
  _callbacks.push_back({key, callback});
  return key;
}

int AnimationEventListener::RemoveCallback(const Callback<>& callback) {
  auto known = std::ranges::find_if(_callbacks, [&](auto& entry) { return entry.Callback == callback; });
  if (known == _callbacks.end()) return NoKey;
  int key = known->Key;
  _callbacks.erase(known);
  return key;
}

bool AnimationEventListener::HasCallback(const Callback<>& callback) const {
  return std::ranges::any_of(_callbacks, [&](auto& entry) { return entry.Callback == callback; });
}

void AnimationEventListener::OnEvent(int callbackKey) {
  // A shared clip also sends the keys of other objects' listeners here, so an unknown key is
  // normal and ignored.
  auto known = std::ranges::find(_callbacks, callbackKey, &Entry::Key);
  if (known == _callbacks.end()) return;
  auto callback = known->Callback;  // it may remove itself
  callback();
}

}  // namespace Ombrel::UIServices::V1::Components
