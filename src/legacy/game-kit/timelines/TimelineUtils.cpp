/*
 * Looks up a director's tracks and clips by name, and binds, mutes or gives them new sounds. The
 * lookups run over OutputTracks, so groups without clips are not found. Names may be shared:
 * binding refuses a doubled track name, muting and clip lookup take the first, and SwapAudioClip
 * changes every match. Functions that go straight to OutputTracks count on the director having a
 * timeline; GetClipByName checks for one first.
 */
#include "legacy/game-kit/timelines/TimelineUtils.h"

#include "host/sound/AudioTrack.h"
#include "presentation/timeline/AudioSourceTrack.h"

using namespace Host;

namespace Ombrel::Keldra::Timeline::TimelineUtils {

static std::vector<Shared<Track>> TracksNamed(const Director& director, const std::string& name) {
  auto tracks = OutputTracks(*director.Timeline());
  std::erase_if(tracks, [&](auto& track) { return track->Name != name; });
  return tracks;
}

// The content of the named clip, which from now on knows that clip.
template <class Content>
static Shared<Content> TriggeredContent(const Director& director, const std::string& clipName) {
  auto clip = GetClipByName(director, clipName);
  // Null both for a missing clip and for one whose content is of another type. The single error
  // below covers both, since GetClipByName says nothing when no name fits.
  auto content = clip ? clip->Content.As<Content>() : nullptr;
  if (content)
    content->TriggeringClip = clip;
  else
    Log::Error("No {0} named {1} on {2}.", TypeInfo::Of<Content>().ShortName(), clipName, director.Owner().Name());
  return content;
}

std::vector<Shared<Track>> OutputTracks(const Host::Timeline& timeline) {
  auto tracks = timeline.AllTracks();
  // A track with children goes only if it has no clips of its own; an empty track without children
  // stays.
  std::erase_if(tracks, [](auto& track) { return !track->Children().empty() && track->Clips().empty(); });
  return tracks;
}

std::vector<std::string> GetBindingNames(const Director& director) {
  std::vector<std::string> names;
  for (auto& track : OutputTracks(*director.Timeline())) names.push_back(track->Name);
  return names;
}

Shared<Track> GetTrackByName(const Director& director, const std::string& trackName) {
  auto tracks = TracksNamed(director, trackName);
  // A binding needs one clear track: with none, or with two of the same name, nothing is picked.
  if (tracks.size() == 1) return tracks.front();
  Log::Error(tracks.empty() ? "No binding matches name '{0}' on {1}. No assignment made."
                            : "Found multiple bindings with name '{0}' on {1}. No assignment made.",
             trackName, director.Owner().Name());
  return nullptr;
}

Shared<TrackClip> GetClipByName(const Director& director, const std::string& clipName) {
  auto& directorName = director.Owner().Name();
  if (!director.Timeline()) {
    Log::Error("No timeline assigned on <color=white>{0}</color>.", directorName);
    return nullptr;
  }
  std::vector<Shared<TrackClip>> clips;
  for (auto& track : OutputTracks(*director.Timeline()))
    for (auto& clip : track->Clips())
      if (clip->Name == clipName) clips.push_back(clip);
  // "First" goes by the order of the tracks, then by that of the clips within a track.
  if (clips.size() > 1)
    Log::Warning(
        "Found more than one clip named <color=white>{0}</color> on <color=white>{1}</color>. First one found was "
        "returned.",
        clipName, directorName);
  return clips.empty() ? nullptr : clips.front();
}

void SetBinding(Director& director, const std::string& trackName, Ref<Object> target) {
  // A null target leaves the present binding as it was, so this can't be used to unbind.
  if (!target) return Log::Warning("Cannot bind to {0}, supplied object is null.", trackName);
  if (auto track = GetTrackByName(director, trackName)) director.Bind(*track, target);
}

void SetBinding(Director& director, const OrderedMap<std::string, Ref<Object>>& targets) {
  // Each entry stands alone: a null target or an unknown name is logged, and the rest are still
  // bound.
  for (auto& [trackName, target] : targets) SetBinding(director, trackName, target);
}

void MuteTimelineTrack(Director& director, const std::string& trackName) {
  auto tracks = TracksNamed(director, trackName);
  if (tracks.empty()) return Log::Error("No track found named: {0}", trackName);
  tracks.front()->IsMuted = true;
}

void UnmuteAllTimelineTracks(Director& director) {
  // Clears the mutes that MuteTimelineTrack didn't set as well.
  for (auto& track : OutputTracks(*director.Timeline())) track->IsMuted = false;
}

void SetAudioSourceSequence(Director& director, const std::string& clipName, const AudioClips& audioClipList) {
  if (audioClipList.empty()) return Log::Warning("Supplied audio clip list is empty.");
  auto content = TriggeredContent<TimelineTracks::AudioSourceSequenceClip>(director, clipName);
  if (!content) return;
  content->SetAudioClipSequence(audioClipList);
  // Asked only after the new list is in. A natural length of 0 s makes the clip 1 s long.
  content->TriggeringClip->Length = content->NaturalLength() > 0s ? content->NaturalLength() : 1s;
}

void SetAudioSourceControlClip(Director& director, const std::string& clipName, Shared<AudioClip> audioClip) {
  auto content = TriggeredContent<TimelineTracks::AudioSourceControlClip>(director, clipName);
  if (!content) return;
  content->SetAudioClip(audioClip);
  // A null sound is still handed to the content, but the clip then keeps its old length.
  if (audioClip) content->TriggeringClip->Length = audioClip->Length();
}

void SwapAudioClip(Director& director, const std::string& trackName, const std::string& clipName,
                   Shared<AudioClip> newClip) {
  bool isSwapped = false;
  for (auto& track : TracksNamed(director, trackName)) {
    for (auto& clip : track->Clips()) {
      auto sound = clip->Content.As<TrackSound>();
      if (!sound || clip->Name != clipName) continue;
      sound->Clip = newClip;
      // Must follow the line above, so that the length is the new sound's.
      clip->Length = sound->NaturalLength();
      isSwapped = true;
    }
  }
  // Without a match nothing has changed, so the director is neither evaluated nor rebuilt.
  if (!isSwapped)
    return Log::Error("Could not find clip to replace: Trackname = {0}, ClipName = {1}", trackName, clipName);
  if (!director.IsStopped())
    director.Evaluate();  // a stopped one would fire its first clips now, and again at its play
  director.Rebuild();
}

}  // namespace Ombrel::Keldra::Timeline::TimelineUtils
