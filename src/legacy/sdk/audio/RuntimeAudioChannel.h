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
        MixerGroup(mixer->FindGroup(_audioMixerMasterGroupPath)),
        _unmuteVolume(GetVolume()),
        _volumeMinMaxDelta(GetVolume() - _muteVolume) {}

  Sdk::GameAudioOutputChannel OutputChannel;
  Host::Shared<Host::Mixer> Mixer;
  Host::MixerGroup MixerGroup;
  bool IsPaused = false;

  float GetVolume() const { return Mixer->Level(_audioMixerVolumeParameter).value_or(0); }
  void SetVolume(float volume) { Mixer->SetLevel(_audioMixerVolumeParameter, volume); }
  // From silence at 0 to the volume that the mixer came with at 1.
  void SetNormalizedVolume(float fraction) {
    SetVolume(std::clamp(fraction, 0.f, 1.f) * _volumeMinMaxDelta + _muteVolume);
  }

  bool IsMuted() const { return std::abs(GetVolume() - _muteVolume) <= _volumeApproximationTolerance; }
  void Mute(bool toMute) {
    if (toMute && !IsMuted()) _unmuteVolume = GetVolume();
    SetVolume(toMute ? _muteVolume : _unmuteVolume);
  }

 private:
  static constexpr auto _audioMixerMasterGroupPath = "Master";
  static constexpr auto _audioMixerVolumeParameter = "Volume";
  static constexpr float _muteVolume = Host::Mixer::Silence;
  static constexpr float _volumeApproximationTolerance = 0.001f;

  float _unmuteVolume, _volumeMinMaxDelta;
};

}  // namespace Ombrel::Keldra::Reading::GameAudio
