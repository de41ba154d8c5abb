#pragma once
#include <map>
#include <string>
#include <vector>

#include "legacy/game-kit/timelines/TimelineObjectPlayer.h"

namespace Ombrel {
namespace Keldra::Timeline {

// The key of a timeline: a text, or a member of the game's enumeration of keys.
struct TimelineKeyName {
  TimelineKeyName(std::string text) : Text(std::move(text)) {}
  TimelineKeyName(const char* text) : Text(text) {}
  template <Host::Enumeration E>
  TimelineKeyName(E member) : Text(Host::NameOf(member)) {}

  std::string Text;
};

// Plays a game's timelines by their keys. The game binds it, the creator factory and its own decoder as singletons.
//
//   _timelines->Setup(world, map);
//   return _timelines->PlayTimeline(TimelineKey::Intro, {.MuteList = {"Cuckoo"}});
class TimelineManager final : public Host::Object {
 public:
  static void Describe(Host::Description<TimelineManager>& d);

  void Setup(Host::Ref<Host::SceneObject> rootTransform, const TimelineMap& map);

  // For a key that the map lacks, both log an error: the first gives none, the second a resolved promise.
  Host::Shared<ITimelineObjectPlayer> CreateTimeline(const TimelineKeyName& timelineKey,
                                                     const TimelineMetadata& timelineMetadata = {},
                                                     bool destroyOnComplete = true);
  IPromise<> PlayTimeline(const TimelineKeyName& timelineKey, const TimelineMetadata& timelineMetadata = {},
                          bool destroyOnComplete = true);

  void PauseTimelines();  // those that play now
  void ResumeTimelines();
  // Skips all timelines of that key, or only the one with that index, in the order of their making. Finished ones keep
  // their index until the next pause.
  void SkipTimelineToEnd(const TimelineKeyName& timelineKey, int timelineIndex = -1);

 private:
  using Players = std::vector<Host::Shared<ITimelineObjectPlayer>>;

  Host::Injected<ITimelineCreatorFactory> _timelineCreatorFactory;
  Host::Injected<ITimelineSetupDecoder> _decoder;
  TimelineMap::Dictionary _timelineMap;
  Host::Ref<Host::SceneObject> _rootTransform;
  std::map<std::string, Players> _activeTimelines;
  Players _pausedTimelines;
};

using ITimelineManager = TimelineManager;

}  // namespace Keldra::Timeline

using Keldra::Timeline::ITimelineManager;

}  // namespace Ombrel
