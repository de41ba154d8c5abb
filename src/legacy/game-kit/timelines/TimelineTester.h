#pragma once
#include "legacy/framework/ioc/Context.h"
#include "legacy/game-kit/timelines/TimelineManager.h"

namespace Ombrel::Keldra::Timeline::Editor {

// Base of the decoders with which a game's timelines are tried out. By itself it knows no key.
class TimelineTesterDecoder : public Host::Component, public virtual ITimelineSetupDecoder {
 public:
  static void Describe(Host::Description<TimelineTesterDecoder>& d) { d.Bases<ITimelineSetupDecoder>(); }

  Host::Ref<Host::Object> GetObject(const TimelineLookupReference& lookupReference) override;
  void SetTimelineKey(const std::string& timelineKey) override;
};

// Tries out timelines without their game: it plays its key whenever `_play` is set.
class TimelineTester final : public Ioc::Context {
 public:
  static void Describe(Host::Description<TimelineTester>& d);

  Host::Shared<ITimelineObjectPlayer> CreateTimeline(const TimelineKeyName& timelineKey,
                                                     const TimelineMetadata& timelineMetadata = {},
                                                     bool destroyOnComplete = true) {
    return _timelineManager->CreateTimeline(timelineKey, timelineMetadata, destroyOnComplete);
  }
  void PlayTimeline(const TimelineKeyName& timelineKey, const TimelineMetadata& timelineMetadata = {},
                    bool destroyOnComplete = true) {
    _timelineManager->PlayTimeline(timelineKey, timelineMetadata, destroyOnComplete);
  }

 private:
  void OnSetupBindings() override;
  void OnUpdate() override;

  Host::Shared<TimelineMap> _timelineMap;
  Host::Ref<TimelineTesterDecoder> _timelineDecoder;
  std::string _timelineKey;
  bool _play = false;
  Host::Injected<ITimelineManager> _timelineManager;
};

}  // namespace Ombrel::Keldra::Timeline::Editor
