/*
 * Turns a clip and its settings into one object that can be read from content, made in code and
 * compared. `Describe` ties the members to their field names, `Create` fills them from a
 * `SoundSettings`, and `DoesMatch` compares them, so a new setting belongs in all three. Of these
 * only `Create` clamps: values from content arrive as written.
 */
#include "app/audio/SoundConfig.h"

#include <algorithm>
#include <tuple>

namespace Ombrel::AudioService {

using namespace Host;

void SoundConfig::Describe(Description<SoundConfig>& d) {
  d.Field("_audioClip", &SoundConfig::_audioClip)
      .Field("_audioMixerGroup", &SoundConfig::_audioMixerGroup)
      .Field("_multiPlayHandlingType", &SoundConfig::_multiPlayHandlingType)
      .Field("_loopType", &SoundConfig::_loopType)
      .Field("_volume", &SoundConfig::_volume)
      .Field("_minPitch", &SoundConfig::_minPitch)
      .Field("_maxPitch", &SoundConfig::_maxPitch)
      .Field("_delay", &SoundConfig::_delay)
      .Field("_fadeInSeconds", &SoundConfig::_fadeInSeconds)
      .Field("_fadeOutSeconds", &SoundConfig::_fadeOutSeconds);
}

Shared<SoundConfig> SoundConfig::Create(Shared<Host::AudioClip> audioClip, const SoundSettings& settings) {
  auto config = Make<SoundConfig>();
  // The name is read before the next line moves the clip away, so the clip must not be null.
  config->SetName(audioClip->Name());
  config->_audioClip = std::move(audioClip);
  config->_audioMixerGroup = settings.MixerGroup;
  config->_multiPlayHandlingType = settings.MultiPlay;
  config->_loopType = settings.Loop;
  config->_volume = std::clamp(settings.Volume, 0.f, 1.f);
  // Each end is clamped alone: 5 becomes 3, but a minimum above the maximum stays so, and
  // `ChoosePitch` puts them in order.
  config->_minPitch = std::clamp(settings.MinPitch, MinAllowedPitch, MaxAllowedPitch);
  config->_maxPitch = std::clamp(settings.MaxPitch, MinAllowedPitch, MaxAllowedPitch);
  config->_delay = std::max(settings.Delay, Duration{});
  config->_fadeInSeconds = std::max(settings.FadeIn, Duration{});
  config->_fadeOutSeconds = std::max(settings.FadeOut, Duration{});
  return config;
}

bool SoundConfig::DoesMatch(const SoundConfig& soundConfig) const {
  auto fields = [](const SoundConfig& of) {
    return std::tie(of._audioClip, of._audioMixerGroup, of._multiPlayHandlingType, of._loopType, of._volume,
                    of._minPitch, of._maxPitch, of._delay, of._fadeInSeconds, of._fadeOutSeconds);
  };
  return fields(*this) == fields(soundConfig);
}

}  // namespace Ombrel::AudioService
