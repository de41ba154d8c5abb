#pragma once
#include <string>
#include <vector>

#include "host/sound/AudioSource.h"
#include "host/tasks/Routine.h"
#include "legacy/framework/sound-banks/AudioKinds.h"
#include "legacy/framework/sound-banks/SoundEvents.h"

namespace Ombrel::AudioServices::V1 {
namespace Core {

// A sound of the legacy side, on a scene object of its own. Unlike other components it is held as a `Shared`:
// once it is unloaded or its scene has gone, it still takes every call and does nothing.
class Sound final : public Host::Component {
 public:
  Events::SoundEvent<Events::SoundLoopedEventArgs> Looped;
  Events::SoundEvent<Events::SoundCompletedEventArgs> Completed;  // once for each play; never after a stop or pause
  Events::SoundEvent<Events::SoundStateChangedEventArgs> StateChanged;  // in the frame after the change

  std::string SoundName, Layer;
  bool DestroyOnComplete = false;
  AudioOverlapType OverlapType = AudioOverlapType::Continue;
  RuntimeSoundType SoundType() const;  // the older words for the overlap type
  void SetSoundType(RuntimeSoundType type);

  Host::Ref<Host::AudioSource> AudioSource() const { return _audioSource; }
  bool IsPlaying() const { return _audioSource && _audioSource->IsPlaying(); }
  bool IsLooping() const { return IsPlaying() && Loop(); }
  Host::Duration Length() const;

  bool Loop() const { return _audioSource && _audioSource->Loops(); }
  float Pitch() const { return _audioSource ? _audioSource->Pitch() : 0; }
  float Volume() const { return _audioSource ? _audioSource->Volume() : 0; }
  Host::Duration Time() const { return _audioSource ? _audioSource->Time() : Host::Duration(); }
  void SetLoop(bool loop);
  void SetPitch(float pitch);
  void SetVolume(float volume);
  void SetTime(Host::Duration time);

  void SetClip(Host::Shared<Host::AudioClip> clip);
  void SetAudioMixerGroup(Host::MixerGroup group);
  void SetParent(Host::Ref<Host::SceneObject> parent);
  void Set3DPosition(Host::Vector3 position);

  void Play();
  void Stop();
  void Pause();
  void Unpause();
  void Unload();

 private:
  void OnCreated() override;
  void OnUpdate() override;
  void StartWatch();
  void StopWatches();
  Host::Routine WatchUntilSilent();

  Host::Ref<Host::AudioSource> _audioSource;
  bool _isPlaying = false;  // as it was last reported
  std::vector<Host::RoutineHandle> _watches;
};

}  // namespace Core

namespace Interfaces {
using ISound = Core::Sound;
}

}  // namespace Ombrel::AudioServices::V1
