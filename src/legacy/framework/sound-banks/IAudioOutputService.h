#pragma once
#include "legacy/framework/sound-banks/Sound.h"

namespace Ombrel::AudioServices::V1::Interfaces {

// Routes what plays into one of the app's output channels.
class IAudioOutputService {
 public:
  virtual ~IAudioOutputService() = default;

  virtual void OutputAudioMixerToChannel(Host::Shared<Host::Mixer> mixer, Core::AudioOutputChannel channel) = 0;
  virtual void OutputAudioSourceToChannel(Host::Ref<Host::AudioSource> source, Core::AudioOutputChannel channel) = 0;
  virtual void OutputISoundToChannel(Host::Shared<ISound> sound, Core::AudioOutputChannel channel) = 0;
};

}  // namespace Ombrel::AudioServices::V1::Interfaces
