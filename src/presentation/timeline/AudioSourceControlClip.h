#pragma once
#include "presentation/timeline/AudioSourceBehaviour.h"

namespace Ombrel::TimelineTracks {

class AudioSourceControlClip;

// Carries out a control clip's operation once, and holds the source at its volume.
class AudioSourceControlBehaviour final : public AudioSourceBehaviour {
 public:
  enum class PlaybackOperation { Pause, Play, Stop, Unpause };

  static void Describe(Host::Description<AudioSourceControlBehaviour>& d);

  float Volume = 1;
  Host::Shared<AudioSourceControlClip> ClipAsset;
  PlaybackOperation DefinedPlaybackOperation = PlaybackOperation::Play;
  bool DoSetAudioClip = false;
  Host::Shared<Host::AudioClip> AudioClip;

 private:
  void Execute(Host::AudioSource& source) override;
  void Process(Host::AudioSource& source, const Host::ClipFrame& frame) override;
  void OnPlayEnded() override;
};

// Plays, pauses, resumes or stops the track's source, perhaps after giving it another sound.
class AudioSourceControlClip final : public Host::ClipContent {
 public:
  static void Describe(Host::Description<AudioSourceControlClip>& d);

  Host::Duration NaturalLength() const override;
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;

  // A replacement lasts until the next play ends; then the authored sound and the authored length of
  // `TriggeringClip`, which the caller sets first, come back.
  const Host::Shared<Host::AudioClip>& AudioClip() const { return _audioClip; }
  void SetAudioClip(Host::Shared<Host::AudioClip> clip);
  void SaveOriginalClip() { _original.Save(_audioClip, TriggeringClip); }
  void ResetClip() { _original.Restore(_audioClip, TriggeringClip); }
  bool OriginalAudioClipModified() const { return _original.IsSaved(); }

  Host::Ref<Host::TrackClip> TriggeringClip;

 private:
  AudioSourceControlBehaviour::PlaybackOperation _playbackOperation =
      AudioSourceControlBehaviour::PlaybackOperation::Play;
  bool _doSetAudioClip = false;
  Host::Shared<Host::AudioClip> _audioClip;
  Host::Shared<AudioSourceControlBehaviour> _behaviour;  // authored: it carries the volume
  SavedAudio<Host::Shared<Host::AudioClip>> _original;
};

}  // namespace Ombrel::TimelineTracks
