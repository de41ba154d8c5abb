#pragma once
#include <optional>
#include <vector>

#include "host/sound/AudioSource.h"
#include "host/timelines/TrackClip.h"
#include "presentation/timeline/BoundBehaviour.h"

// What the clips of an audio-source track share.
namespace Ombrel::TimelineTracks {

using AudioClips = std::vector<Host::Shared<Host::AudioClip>>;

// Base of their behaviours.
class AudioSourceBehaviour : public BoundBehaviour<Host::AudioSource> {
 protected:
  AudioSourceBehaviour() : BoundBehaviour("No AudioSource assigned!") {}

  static void PlayFromStart(Host::AudioSource& source, Host::Shared<Host::AudioClip> clip) {
    source.SetClip(std::move(clip));
    source.SetTime({});
    source.Play();
  }
};

// A clip's authored audio and length, kept while code has replaced them for one play.
template <class Audio>
class SavedAudio {
 public:
  bool IsSaved() const { return _audio.has_value(); }

  // What is saved already stays: that is what was authored.
  void Save(const Audio& audio, const Host::Ref<Host::TrackClip>& clip) {
    if (!_audio) _audio = audio;
    if (!_length && clip) _length = clip->Length;
  }

  void Restore(Audio& audio, const Host::Ref<Host::TrackClip>& clip) {
    if (_audio) audio = *_audio;
    if (_length && clip) clip->Length = *_length;
    *this = {};
  }

 private:
  std::optional<Audio> _audio;
  std::optional<Host::Duration> _length;
};

}  // namespace Ombrel::TimelineTracks
