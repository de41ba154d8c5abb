#pragma once
#include <algorithm>
#include <cmath>

#include "legacy/sdk/audio/GameSound.h"

namespace Ombrel::Keldra::Reading::GameAudio {

// One of a game's output channels, with the mixer that is bound to it. Volumes are in decibels.
class RuntimeAudioChannel {
 public:
  RuntimeAudioChannel(Sdk::GameAudioOutputChannel outputChannel, Host::Shared<Host::Mixer> mixer)
      : OutputChannel(outputChannel),
        Mixer(mixer),
        MixerGroup(mixer->FindGroup(AudioMixerMasterGroupPath)),
        _unmuteVolume(GetVolume()),
        _volumeMinMaxDelta(GetVolume() - MuteVolume) {}

  Sdk::GameAudioOutputChannel OutputChannel;
  Host::Shared<Host::Mixer> Mixer;
  Host::MixerGroup MixerGroup;
  bool IsPaused = false;

  float GetVolume() const { return Mixer->Level(AudioMixerVolumeParameter).value_or(0); }
  void SetVolume(float volume) { Mixer->SetLevel(AudioMixerVolumeParameter, volume); }
  // From silence at 0 to the volume that the mixer came with at 1.
  void SetNormalizedVolume(float fraction) {
    SetVolume(std::clamp(fraction, 0.f, 1.f) * _volumeMinMaxDelta + MuteVolume);
  }

  bool IsMuted() const { return std::abs(GetVolume() - MuteVolume) <= VolumeApproximationTolerance; }
  void Mute(bool toMute) {
    if (toMute && !IsMuted()) _unmuteVolume = GetVolume();
    SetVolume(toMute ? MuteVolume : _unmuteVolume);
  }

 private:
  static constexpr auto AudioMixerMasterGroupPath = "Master";
  static constexpr auto AudioMixerVolumeParameter = "Volume";
  static constexpr float MuteVolume = Host::Mixer::Silence;
  static constexpr float VolumeApproximationTolerance = 0.001f;

  float _unmuteVolume, _volumeMinMaxDelta;
};

}  // namespace Ombrel::Keldra::Reading::GameAudio
