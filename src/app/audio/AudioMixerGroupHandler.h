/*
 * Keeps what belongs to one mixer group: its own pause flag, the cancel source of its fade, and
 * the sounds bound to it. Pausing and stopping act on the sounds listed at that moment, so an
 * instance has to be added when it starts and removed when it is freed.
 */
#pragma once
#include <vector>

#include "app/audio/MixerNames.h"
#include "host/sound/Mixer.h"
#include "host/tasks/Cancel.h"
#include "host/tasks/Task.h"

namespace Ombrel::AudioService {

class SoundPlayInstance;

// One group of the mixer: its volume, and the sounds that play through it.
class AudioMixerGroupHandler final : public Host::Object {
 public:
  AudioMixerGroupHandler(MixerGroupNames mixerGroupName, Host::MixerGroup audioMixerGroup);

  MixerGroupNames MixerGroupName() const { return _mixerGroupName; }
  const Host::MixerGroup& AudioMixerGroup() const { return _audioMixerGroup; }

  // From 0 to 1. Setting and fading cancel the fade that runs.
  float Volume() const;
  void SetVolume(float newVolume);
  Host::Task<> FadeVolume(float newVolume, Host::Duration fadeTime, Host::Duration fadeDelay);

  bool Paused() const { return _paused; }
  void SetPaused(bool paused);
  // The system's pause isn't stored. When it ends while the group is paused on its own, `false ||
  // true` keeps the sounds paused.
  void OnPauseSystem(bool pause) { UpdatePauseState(pause || _paused); }
  void Stop();

  void AddSoundPlayInstance(SoundPlayInstance& instance);
  void RemoveSoundPlayInstance(SoundPlayInstance& instance);

 private:
  std::string VolumeParameter() const;
  void WriteVolume(float volume);
  Host::Task<> UpdateSound(float newVolume, Host::Duration fadeTime, Host::CancelToken token);
  void UpdatePauseState(bool paused);

  // Shared by the delay and the steps of a fade, so one renewal cancels either.
  Host::CancelSource _fade;
  MixerGroupNames _mixerGroupName;
  Host::MixerGroup _audioMixerGroup;
  // In the order they were added, which `Stop` walks backwards.
  std::vector<Host::Ref<SoundPlayInstance>> _playInstances;
  bool _paused = false;
};

}  // namespace Ombrel::AudioService
