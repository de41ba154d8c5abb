#pragma once
#include <string>
#include <vector>

#include "app/audio/AudioService.h"
#include "host/sound/AudioTrack.h"
#include "host/timelines/TimelinePlayer.h"

namespace Ombrel::AudioService::Timeline {

// Which source an audio track plays through, and into which group. Content gives the track by its name.
struct AudioTrackMixerLink {
  static void Describe(Host::Description<AudioTrackMixerLink>& d);

  bool ToAssignToMixerGroupAtRuntime = true;  // if false, the link has no source
  MixerGroupNames MixerGroupName = MixerGroupNames::AmbientSFX;
  std::string TrackName;
  Host::Shared<Host::AudioTrack> Track;  // from the first update on
  Host::Ref<Host::AudioSource> AudioSource;
};

// Stands beside a timeline player: gives each of its audio tracks a source and, once the audio service is
// ready, routes these into the mixer, so that they follow its volumes and snapshots.
class TimelineAudioServiceLinker final : public Host::Component {
 public:
  static void Describe(Host::Description<TimelineAudioServiceLinker>& d);
  void InjectThings(Host::Injected<AudioService> audioService) { _audioService = std::move(audioService); }

  const std::vector<AudioTrackMixerLink>& TrackMixerLinks() const { return _trackMixerLinks; }
  bool IsMissingTimelinePlayer() const { return _isMissingTimelinePlayer; }  // or its timeline, at the last update

  void UpdateAudioTrackBindings();  // one link for each audio track, and no others
  void Dispose() override;          // drops the links, and their sources on this object

 private:
  using Tracks = std::vector<Host::Shared<Host::AudioTrack>>;

  void OnStart() override { RouteWhenReady().Forget(); }
  Host::Task<> RouteWhenReady();
  void RemoveExpiredTracks(const Tracks& validTracks);
  void EnsureLink(const Host::Shared<Host::AudioTrack>& track);
  void UpdateLink(AudioTrackMixerLink& link, Host::TimelinePlayer& player);
  void DeleteAudioSourceIfOnThisSceneObject(const Host::Ref<Host::AudioSource>& audioSource);

  std::vector<AudioTrackMixerLink> _trackMixerLinks;
  Host::Injected<AudioService> _audioService;
  bool _isMissingTimelinePlayer = false;
};

}  // namespace Ombrel::AudioService::Timeline
