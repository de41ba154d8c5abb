#pragma once
#include "presentation/timeline/AudioSourceBehaviour.h"

namespace Ombrel::TimelineTracks {

// Plays the sounds of its list one after another on the track's source, with a silence between them.
class AudioSourceSequenceClip final : public Host::ClipContent {
 public:
  static void Describe(Host::Description<AudioSourceSequenceClip>& d);

  Host::Duration NaturalLength() const override;  // below 0 without any sound
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;

  // A replacement lasts until the next play ends; then the authored sounds and the authored length of
  // `TriggeringClip`, which the caller sets first, come back.
  const AudioClips& AudioClipSequence() const { return _audioClipSequence; }
  void SetAudioClipSequence(AudioClips clips);
  void SaveOriginalClips() { _original.Save(_audioClipSequence, TriggeringClip); }
  void ResetClip() { _original.Restore(_audioClipSequence, TriggeringClip); }
  bool OriginalAudioClipsModified() const { return _original.IsSaved(); }

  Host::Ref<Host::TrackClip> TriggeringClip;

 private:
  AudioClips _audioClipSequence;
  Host::Duration _clipPadding{0.5};
  SavedAudio<AudioClips> _original;
};

}  // namespace Ombrel::TimelineTracks
