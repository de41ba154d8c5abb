#pragma once
#include "host/core/Callback.h"
#include "host/timelines/Track.h"

// How the results timeline calls its screen. Unlike the games' event triggers, this one is handed its callback.
namespace Ombrel::Keldra::Reading::Results {

// Calls back when its clip begins.
class EventTriggerBehaviour final : public Host::ClipBehaviour {
 public:
  explicit EventTriggerBehaviour(Host::Callback<> triggerCallback) : _triggerCallback(std::move(triggerCallback)) {}

 private:
  void OnEnter(const Host::ClipFrame&) override { _triggerCallback(); }

  Host::Callback<> _triggerCallback;
};

// The clip. A new callback counts from the next play or rebuild on.
class EventTriggerAsset final : public Host::ClipContent {
 public:
  static void Describe(Host::Description<EventTriggerAsset>& d) { d.Bases<ClipContent>(); }

  void AssignTrigger(Host::Callback<> newTrigger) { _triggerCallback = std::move(newTrigger); }
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer&) override {
    return Host::Make<EventTriggerBehaviour>(_triggerCallback);
  }

 private:
  Host::Callback<> _triggerCallback;
};

// The track for those.
class EventTriggerTrack final : public Host::Track {
 public:
  static void Describe(Host::Description<EventTriggerTrack>& d) { d.Bases<Track>(); }
  std::vector<const Host::TypeInfo*> ContentTypes() const override {
    return {&Host::TypeInfo::Of<EventTriggerAsset>()};
  }
};

}  // namespace Ombrel::Keldra::Reading::Results
