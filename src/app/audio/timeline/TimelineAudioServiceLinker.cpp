/*
 * Matches the links from content with the audio tracks of the timeline, finds or makes a source
 * for each, and hands these to the audio service. `RouteWhenReady` runs at the start and waits for
 * the service; `UpdateAudioTrackBindings` does the matching and can also be called alone, without
 * a service. Sources on this scene object count as the linker's own and are destroyed with their
 * link; those on other objects are left in place.
 */
#include "app/audio/timeline/TimelineAudioServiceLinker.h"

#include <algorithm>

#include "host/tasks/Waits.h"

namespace Ombrel::AudioService::Timeline {

using namespace Host;

static bool IsLinkOf(const AudioTrackMixerLink& link, const Shared<AudioTrack>& track) {
  // Once a link has its track, the name no longer counts. Of two tracks named "Voice" the first
  // takes the link from content, and the second gets a new one with the default group.
  return link.Track ? link.Track == track : link.TrackName == track->Name;
}

void AudioTrackMixerLink::Describe(Description<AudioTrackMixerLink>& d) {
  d.Field("ToAssignToMixerGroupAtRuntime", &AudioTrackMixerLink::ToAssignToMixerGroupAtRuntime)
      .Field("MixerGroupName", &AudioTrackMixerLink::MixerGroupName)
      .Field("Track", &AudioTrackMixerLink::TrackName)
      .Field("AudioSource", &AudioTrackMixerLink::AudioSource);
}

void TimelineAudioServiceLinker::Describe(Description<TimelineAudioServiceLinker>& d) {
  d.Requires<TimelinePlayer>()
      .Field("_trackMixerLinks", &TimelineAudioServiceLinker::_trackMixerLinks)
      .Inject(&TimelineAudioServiceLinker::InjectThings);
}

Task<> TimelineAudioServiceLinker::RouteWhenReady() {
  if (!_audioService) {
    Log::Error(
        "TimelineAudioServiceLinker failed: No AudioService bound. Make sure you inject the AudioService into the "
        "TimelineAudioServiceLinker component on {0}",
        Owner().Name());
    co_return;
  }
  // The lambda holds the service itself rather than `this`, and the wait is tied to the
  // component's lifetime.
  co_await Until([service = _audioService] { return service->IsInitialized(); }, _lifetime);
  // Must come before the loop: it gives every link that is to be routed a source, which the loop
  // dereferences.
  UpdateAudioTrackBindings();
  for (auto& link : _trackMixerLinks)
    if (link.ToAssignToMixerGroupAtRuntime)
      _audioService->AssignAudioSourceToMixerGroup(*link.AudioSource, link.MixerGroupName);
}

void TimelineAudioServiceLinker::UpdateAudioTrackBindings() {
  auto player = Owner().Get<TimelinePlayer>();
  _isMissingTimelinePlayer = !player || !player->Timeline();
  if (_isMissingTimelinePlayer) return Dispose();

  Tracks validTracks;
  for (auto& track : player->Timeline()->AllTracks())
    if (auto audioTrack = track.As<AudioTrack>()) validTracks.push_back(audioTrack);
  // Links get their tracks first. One from content whose name fits no track still has a null
  // `Track`, so the next call removes it, and `UpdateLink` can rely on a track.
  for (auto& track : validTracks) EnsureLink(track);
  RemoveExpiredTracks(validTracks);
  for (auto& link : _trackMixerLinks) UpdateLink(link, *player);
}

void TimelineAudioServiceLinker::Dispose() { RemoveExpiredTracks({}); }

void TimelineAudioServiceLinker::RemoveExpiredTracks(const Tracks& validTracks) {
  // Backwards, so that erasing a link does not shift those still to be visited.
  for (auto i = _trackMixerLinks.size(); i-- > 0;) {
    auto& link = _trackMixerLinks[i];
    if (std::find(validTracks.begin(), validTracks.end(), link.Track) != validTracks.end()) continue;
    DeleteAudioSourceIfOnThisSceneObject(link.AudioSource);
    _trackMixerLinks.erase(_trackMixerLinks.begin() + i);
  }
}

void TimelineAudioServiceLinker::EnsureLink(const Shared<AudioTrack>& track) {
  auto link =
      std::find_if(_trackMixerLinks.begin(), _trackMixerLinks.end(), [&](auto& each) { return IsLinkOf(each, track); });
  if (link == _trackMixerLinks.end())
    _trackMixerLinks.push_back({.TrackName = track->Name, .Track = track});
  else
    link->Track = track;
}

void TimelineAudioServiceLinker::UpdateLink(AudioTrackMixerLink& link, TimelinePlayer& player) {
  // A source already bound in the player wins over the one in the link. Only if there is none is a
  // new one added and bound.
  auto source = link.ToAssignToMixerGroupAtRuntime ? player.Binding(*link.Track).As<AudioSource>() : nullptr;
  if (source != link.AudioSource) DeleteAudioSourceIfOnThisSceneObject(link.AudioSource);
  link.AudioSource = source;
  if (link.AudioSource || !link.ToAssignToMixerGroupAtRuntime) return;
  link.AudioSource = Owner().Add<AudioSource>();
  player.Bind(*link.Track, link.AudioSource);
}

void TimelineAudioServiceLinker::DeleteAudioSourceIfOnThisSceneObject(const Ref<AudioSource>& audioSource) {
  if (audioSource && &audioSource->Owner() == &Owner()) audioSource->DestroyNow();
}

}  // namespace Ombrel::AudioService::Timeline
