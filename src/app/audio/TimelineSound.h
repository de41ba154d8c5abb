#pragma once
#include "app/audio/SoundConfig.h"
#include "host/sound/AudioTrack.h"
#include "host/timelines/TimelinePlayer.h"

namespace Ombrel::AudioService {

// A scene object that plays one sound after another, each as the only clip of a small timeline: the
// delay is that clip's start, the pitch its speed, and the fades are its easing. The service pools these.
class TimelineSound final : public Host::Object {
 public:
  explicit TimelineSound(Host::Ref<Host::SceneObject> parent);

  void Load(const SoundConfig& soundConfig, float pitch);
  void Clear();

  Host::TimelinePlayer& Player() const { return *_player; }
  Host::AudioSource& Source() const { return *_audioSource; }
  Host::TrackClip& Clip() const { return *_audioTrackClip; }  // while a sound is loaded

 private:
  Host::Ref<Host::TimelinePlayer> _player;
  Host::Ref<Host::AudioSource> _audioSource;
  Host::Shared<Host::AudioTrack> _audioTrack;
  Host::Shared<Host::TrackClip> _audioTrackClip;
};

}  // namespace Ombrel::AudioService
