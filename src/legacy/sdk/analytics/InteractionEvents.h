/*
 * Builds the events for taps and drags on top of one shared shape: an interaction name, a position
 * and the touched object's name. The constructors fill the fixed fields, and the setters add
 * optional ones through AddField. An optional field that is not set is absent from the JSON, and
 * setting it again replaces the earlier value.
 */
#pragma once
#include "legacy/sdk/analytics/AnalyticsEvent.h"

// What the child's finger does, in pixels of the screen.
namespace Ombrel::Keldra::Reading::LearningAnalytics::Events::inline Interactions {

// Base of the events that tell what was touched.
class InteractionEvent : public AnalyticsEvent {
 public:
  static void Describe(Host::Description<InteractionEvent>& d);

  // Accepts different kinds of value, since an object may stand for a text or a number.
  void SetObjectValue(AnyValue value) { AddField("object_value", value); }
  void SetIsInteractable(bool isInteractable) { AddField("is_interactable", isInteractable); }

  std::string Name;
  Host::Vector2 Position;
  std::string ObjectName;

 protected:
  // All interactions share one trigger type, so only the name tells a tap from a drag.
  InteractionEvent(std::string name, Host::Vector2 position, std::string objectName)
      : AnalyticsEvent("PlayerAction_Interact"), Name(name), Position(position), ObjectName(objectName) {}
};

struct TapInteractionEvent : InteractionEvent {
  TapInteractionEvent(Host::Vector2 position, std::string objectName, bool isInteractable)
      : InteractionEvent("touch_tap", position, objectName) {
    SetIsInteractable(isInteractable);
  }
};

// Carries the same fields as a tap; the reporter base can keep it to time the drag's end.
struct DragBeginInteractionEvent : InteractionEvent {
  DragBeginInteractionEvent(Host::Vector2 position, std::string objectName, bool isInteractable)
      : InteractionEvent("drag_begin", position, objectName) {
    SetIsInteractable(isInteractable);
  }
};

struct DragEndInteractionEvent : InteractionEvent {
  static void Describe(Host::Description<DragEndInteractionEvent>& d);
  // The end position comes before the start position. Both have the same type, so swapping them
  // compiles without complaint.
  DragEndInteractionEvent(Host::Vector2 position, Host::Vector2 startPosition, std::string objectName,
                          std::int64_t duration)
      : InteractionEvent("drag_end", position, objectName), StartPosition(startPosition), Duration(duration) {}

  void SetDestinationObjectName(std::string name) { AddField("destination_object_name", name); }
  // Despite the method's name, the key is destination_object_value and the value need not be a
  // text.
  void SetDestinationValueName(AnyValue value) { AddField("destination_object_value", value); }
  void SetDestinationEmpty(bool isEmpty) { AddField("destination_empty", isEmpty); }

  Host::Vector2 StartPosition;
  // In milliseconds, measured by the caller rather than here.
  std::int64_t Duration;
};

}  // namespace Ombrel::Keldra::Reading::LearningAnalytics::Events::inline Interactions
