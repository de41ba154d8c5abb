#pragma once
#include "host/timelines/Track.h"
#include "presentation/timeline/AudioSourceControlClip.h"
#include "presentation/timeline/AudioSourceRandomClip.h"
#include "presentation/timeline/AudioSourceSequenceClip.h"

namespace Ombrel::TimelineTracks {

// Drives an audio source of the scene from a timeline. What its clips start plays on when they end.
class AudioSourceTrack final
    : public Host::TrackOf<Host::AudioSource, AudioSourceControlClip, AudioSourceSequenceClip, AudioSourceRandomClip> {
 public:
  static void Describe(Host::Description<AudioSourceTrack>& d) { d.Bases<Track>(); }
};

}  // namespace Ombrel::TimelineTracks
