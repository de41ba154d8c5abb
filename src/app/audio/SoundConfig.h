#pragma once
#include "app/audio/MixerNames.h"
#include "host/sound/AudioClip.h"
#include "host/types/Description.h"

// What happens when a sound is asked for while it plays.
enum class MultiPlayHandlingType { Restart, PlayMultiple, IgnoreMultiple };

// Whether a sound loops, and whether it draws a new pitch each time.
enum class LoopType { NoLoop, RandomPitch, SetPitch };

namespace Ombrel::AudioService {

// How a clip is to be played. Callers name what differs: `{.MixerGroup = MixerGroupNames::Narrator}`.
struct SoundSettings {
  MixerGroupNames MixerGroup = MixerGroupNames::AmbientSFX;
  MultiPlayHandlingType MultiPlay = MultiPlayHandlingType::Restart;
  LoopType Loop = LoopType::NoLoop;
  Host::Duration Delay{};  // before every loop too
  float Volume = 1;
  float MinPitch = 1, MaxPitch = 1;    // the pitch is drawn between them
  Host::Duration FadeIn{}, FadeOut{};  // at pitch 1
};

// A clip with its settings: a data asset, or made by `Create`.
class SoundConfig final : public Host::Asset {
 public:
  static constexpr float MinAllowedPitch = 0.1f, MaxAllowedPitch = 3;

  static void Describe(Host::Description<SoundConfig>& d);
  // Named after the clip, with every setting brought into its range.
  static Host::Shared<SoundConfig> Create(Host::Shared<Host::AudioClip> audioClip, const SoundSettings& settings);

  const Host::Shared<Host::AudioClip>& AudioClip() const { return _audioClip; }
  MixerGroupNames AudioMixerGroup() const { return _audioMixerGroup; }
  ::MultiPlayHandlingType MultiPlayHandlingType() const { return _multiPlayHandlingType; }
  ::LoopType LoopType() const { return _loopType; }
  float Volume() const { return _volume; }
  float MinPitch() const { return _minPitch; }
  float MaxPitch() const { return _maxPitch; }
  Host::Duration Delay() const { return _delay; }
  Host::Duration FadeInSeconds() const { return _fadeInSeconds; }
  Host::Duration FadeOutSeconds() const { return _fadeOutSeconds; }

  bool DoesMatch(const SoundConfig& soundConfig) const;  // the same clip, and exactly equal settings

 private:
  Host::Shared<Host::AudioClip> _audioClip;
  MixerGroupNames _audioMixerGroup = MixerGroupNames::AmbientSFX;
  ::MultiPlayHandlingType _multiPlayHandlingType = ::MultiPlayHandlingType::Restart;
  ::LoopType _loopType = ::LoopType::NoLoop;
  float _volume = 1, _minPitch = 1, _maxPitch = 1;
  Host::Duration _delay{}, _fadeInSeconds{}, _fadeOutSeconds{};
};

}  // namespace Ombrel::AudioService
