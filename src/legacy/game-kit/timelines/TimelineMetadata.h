#pragma once
#include <string>
#include <vector>

#include "host/sound/AudioClip.h"

namespace Ombrel {
namespace Keldra::Timeline {

// For a clip on one of the host's own audio tracks.
struct TimelineSwappableAudioClip {
  std::string TrackName, ClipName;
  Host::Shared<Host::AudioClip> AudioClipToSwapTo;
};

// For an `AudioSourceSequenceClip`.
struct TimelineSettableAudioSourceSequence {
  std::string ClipName;
  std::vector<Host::Shared<Host::AudioClip>> AudioClipSequence;
};

// For an `AudioSourceControlClip`.
struct TimelineSettableAudioSourceClip {
  std::string ClipName;
  Host::Shared<Host::AudioClip> AudioClip;
};

// What is different in one play of a timeline.
struct TimelineMetadata {
  std::vector<std::string> MuteList;  // names of tracks, for which the decoder is then not asked
  std::vector<TimelineSwappableAudioClip> SwappableAudioClips;
  std::vector<TimelineSettableAudioSourceSequence> SettableAudioSourceSequences;
  std::vector<TimelineSettableAudioSourceClip> SettableAudioSourceClips;
};

}  // namespace Keldra::Timeline

using Keldra::Timeline::TimelineMetadata;

}  // namespace Ombrel
