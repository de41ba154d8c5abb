#pragma once
#include "host/timelines/TimelinePlayer.h"
#include "legacy/game-kit/timelines/TimelineMetadata.h"
#include "legacy/game-kit/timelines/TimelineSetupData.h"
#include "legacy/promises/Promise.h"

namespace Ombrel {
namespace Keldra::Timeline {

// Plays a timeline from a scene object of its own, bound to the game's objects.
class TimelineObjectPlayer final : public Host::Object {
 public:
  TimelineObjectPlayer(TimelineSetupData& data, Host::Ref<Host::SceneObject> spawnPath,
                       ITimelineSetupDecoder& timelineSetupDecoder, const TimelineMetadata& timelineMetadata,
                       bool disposeOnComplete);

  bool DisposeOnComplete;  // otherwise it can be played again

  const Host::Ref<Host::TimelinePlayer>& Director() const { return _playableDirector; }  // none once it is disposed
  bool IsPlaying() const { return _playingPromise && _playableDirector; }                // paused or not

  IPromise<> Play();  // resolves at the end or at a stop; stays pending if its object goes with the game
  void Pause();
  void Resume();
  void SkipToEnd();  // shows every step on the way within the call; the play ends with the next frame
  void Stop(bool disposeNow = true);
  void Dispose() override;

 private:
  void OnStopped(Host::Ref<Host::TimelinePlayer>);

  Host::Ref<Host::TimelinePlayer> _playableDirector;
  IPromise<> _playingPromise;
};

using ITimelineObjectPlayer = TimelineObjectPlayer;

// Makes players.
class TimelineCreatorFactory final : public Host::Object {
 public:
  Host::Shared<ITimelineObjectPlayer> Create(TimelineSetupData& data, Host::Ref<Host::SceneObject> spawnPath,
                                             ITimelineSetupDecoder& timelineSetupDecoder,
                                             const TimelineMetadata& timelineMetadata, bool disposeOnComplete) const {
    return Host::Make<TimelineObjectPlayer>(data, spawnPath, timelineSetupDecoder, timelineMetadata, disposeOnComplete);
  }
};

using ITimelineCreatorFactory = TimelineCreatorFactory;

}  // namespace Keldra::Timeline

using Keldra::Timeline::ITimelineCreatorFactory;
using Keldra::Timeline::ITimelineObjectPlayer;

}  // namespace Ombrel
