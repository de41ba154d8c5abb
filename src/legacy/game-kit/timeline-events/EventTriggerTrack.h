#pragma once
#include <optional>
#include <string>

#include "host/scene/SceneObject.h"
#include "host/timelines/Track.h"

namespace Ombrel::Keldra::Reading::Timeline {

// A described method of a component, found by its name, that can be called with an argument in text.
class EventInvocationInfo {
 public:
  // The key is the component's full type name, a dot and the method's name. A key that does not lead to a component
  // is an error; with a component that lacks the method, nothing is called.
  EventInvocationInfo(const std::string& key, const Host::Ref<Host::SceneObject>& target, bool hasParameter);

  void Invoke(const std::string& argument) const;  // what goes wrong in there is only logged

 private:
  Host::Ref<Host::Component> _targetBehaviour;
  const Host::MethodInfo* _methodInfo = nullptr;
};

// Calls a method on its track's object each time that the play runs into its clip; a jump into it calls nothing.
class EventTriggerBehaviour final : public Host::ClipBehaviour {
 public:
  static void Describe(Host::Description<EventTriggerBehaviour>& d);

  std::string HandlerKey;  // "Ombrel.Pond.Door.Open"; empty or "none" for no call
  bool IsMethodWithParam = false;
  std::string ArgValue;

 private:
  void OnEnter(const Host::ClipFrame& frame) override;

  std::optional<EventInvocationInfo> _invocationInfo;
};

// A clip with such a call.
class EventTriggerClip final : public Host::ClipContent {
 public:
  static void Describe(Host::Description<EventTriggerClip>& d);
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;

 private:
  Host::Shared<EventTriggerBehaviour> _template = Host::Make<EventTriggerBehaviour>();
};

// Lets a timeline call methods of a scene object's components.
class EventTriggerTrack final : public Host::TrackOf<Host::SceneObject, EventTriggerClip> {
 public:
  static void Describe(Host::Description<EventTriggerTrack>& d) { d.Bases<Track>(); }
};

// A clip that only carries a delay, and does nothing when it is played.
class TimelineEventTriggerAsset final : public Host::ClipContent {
 public:
  static void Describe(Host::Description<TimelineEventTriggerAsset>& d);
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer&) override { return nullptr; }

  Host::Duration Delay{};
};

// The track for those.
class TimelineEventTriggerTrack final : public Host::TrackOf<Host::SceneObject, TimelineEventTriggerAsset> {
 public:
  static void Describe(Host::Description<TimelineEventTriggerTrack>& d) { d.Bases<Track>(); }
};

}  // namespace Ombrel::Keldra::Reading::Timeline
