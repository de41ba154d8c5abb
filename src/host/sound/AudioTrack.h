#pragma once
#include "host/sound/AudioSource.h"
#include "host/timelines/Track.h"

namespace Host {

// The content of a clip that plays a sound. The clip's speed is its pitch, and its easing fades it.
class TrackSound final : public ClipContent {
 public:
  static void Describe(Description<TrackSound>& d);

  Duration NaturalLength() const override { return Clip ? Clip->Length() : DefaultLength; }
  Shared<ClipBehaviour> MakeBehaviour(TimelinePlayer& player) override;

  Shared<AudioClip> Clip;
  float Volume = 1;
  bool Loops = false;  // in a clip that is longer than the sound
};

// Plays sounds through its audio source, or without one straight to the speakers.
class AudioTrack : public TrackOf<AudioSource, TrackSound> {
 public:
  static void Describe(Description<AudioTrack>& d) { d.Bases<Track>(); }

  Shared<TrackClip> AddSound(Shared<AudioClip> clip, Duration start = {});
};

}  // namespace Host
