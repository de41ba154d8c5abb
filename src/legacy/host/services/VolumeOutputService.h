#pragma once
#include "legacy/framework/sound-banks/IAudioOutputService.h"
#include "legacy/sdk/ErrorReporting.h"

namespace Ombrel::Keldra::Reading::Audio {

using AudioServices::V1::Core::AudioOutputChannel;
using AudioServices::V1::Interfaces::IAudioOutputService;

// The loudness of the app's output channels, in decibels.
class IVolumeService {
 public:
  virtual ~IVolumeService() = default;

  virtual void SetVolume(AudioOutputChannel channel, float volume) = 0;
  virtual float GetVolume(AudioOutputChannel channel) = 0;
};

// The legacy side's master mixer, which has a group and a level for each channel. What it lacks is logged.
class VolumeOutputService final : public Host::Object,
                                  public virtual IAudioOutputService,
                                  public virtual IVolumeService {
 public:
  static void Describe(Host::Description<VolumeOutputService>& d) { d.Bases<IAudioOutputService, IVolumeService>(); }
  VolumeOutputService(Host::Injected<ILogService> logService, Host::Injected<IReadingActivityService> activityService);

  void OutputAudioMixerToChannel(Host::Shared<Host::Mixer> mixer, AudioOutputChannel channel) override;
  void OutputAudioSourceToChannel(Host::Ref<Host::AudioSource> source, AudioOutputChannel channel) override;
  void OutputISoundToChannel(Host::Shared<AudioServices::V1::Interfaces::ISound> sound,
                             AudioOutputChannel channel) override;

  void SetVolume(AudioOutputChannel channel, float volume) override;
  float GetVolume(AudioOutputChannel channel) override;

 private:
  bool HasMixer(ErrorSeverity severityIfNot);
  Host::MixerGroup GroupOf(AudioOutputChannel channel);
  std::optional<std::string> ParameterOf(AudioOutputChannel channel);

  Host::Injected<ILogService> _logService;
  Host::Injected<IReadingActivityService> _activityService;
  Host::Shared<Host::Mixer> _masterOutputMixer;
};

}  // namespace Ombrel::Keldra::Reading::Audio
