#include "legacy/host/services/VolumeOutputService.h"

#include "host/assets/Resources.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Audio {

constexpr auto MasterOutputMixerName = "ReadingMasterAudioMixer";
constexpr auto VolumeParameterFormat = "{0}Volume";
constexpr float DefaultVolume = 0;

VolumeOutputService::VolumeOutputService(Injected<ILogService> logService,
                                         Injected<IReadingActivityService> activityService)
    : _logService(std::move(logService)),
      _activityService(std::move(activityService)),
      _masterOutputMixer(The<Resources>().Load<Mixer>(MasterOutputMixerName)) {
  if (!_masterOutputMixer) LogAndReport(*_logService, *_activityService, "Could not initialize master output mixer.");
}

void VolumeOutputService::OutputAudioMixerToChannel(Shared<Mixer> mixer, AudioOutputChannel channel) {
  if (auto group = mixer ? GroupOf(channel) : MixerGroup()) mixer->SetOutput(group);
}

void VolumeOutputService::OutputAudioSourceToChannel(Ref<AudioSource> source, AudioOutputChannel channel) {
  if (auto group = source ? GroupOf(channel) : MixerGroup()) source->SetGroup(group);
}

void VolumeOutputService::OutputISoundToChannel(Shared<AudioServices::V1::Interfaces::ISound> sound,
                                                AudioOutputChannel channel) {
  if (auto group = sound ? GroupOf(channel) : MixerGroup()) sound->SetAudioMixerGroup(group);
}

void VolumeOutputService::SetVolume(AudioOutputChannel channel, float volume) {
  if (auto parameter = ParameterOf(channel)) _masterOutputMixer->SetLevel(*parameter, volume);
}

float VolumeOutputService::GetVolume(AudioOutputChannel channel) {
  auto parameter = ParameterOf(channel);
  return parameter ? *_masterOutputMixer->Level(*parameter) : DefaultVolume;
}

bool VolumeOutputService::HasMixer(ErrorSeverity severityIfNot) {
  if (!_masterOutputMixer)
    LogAndReport(*_logService, *_activityService, "Master output mixer does not exist.", severityIfNot);
  return bool(_masterOutputMixer);
}

MixerGroup VolumeOutputService::GroupOf(AudioOutputChannel channel) {
  if (!HasMixer(ErrorSeverity::CRITICAL)) return {};
  auto name = NameOf(channel);
  auto group = _masterOutputMixer->FindGroup(name);
  if (!group) _logService->WarnFormat("No audio-mixer group found for channel: {0}; at path: {0}", name);
  return group;
}

std::optional<std::string> VolumeOutputService::ParameterOf(AudioOutputChannel channel) {
  if (!HasMixer(ErrorSeverity::ERROR)) return {};
  auto parameter = Format(VolumeParameterFormat, NameOf(channel));
  if (_masterOutputMixer->Level(parameter)) return parameter;
  _logService->WarnFormat("Could not find parameter {0} for channel {1}", parameter, NameOf(channel));
  return {};
}

}  // namespace Ombrel::Keldra::Reading::Audio
