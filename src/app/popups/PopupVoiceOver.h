#pragma once

#include "app/asset-loader/AddressableLoader.h"
#include "app/audio/AudioService.h"
#include "host/Host.h"

namespace Ombrel::Shell {

// What the narrator says for a popup or for one of its buttons.
class PopupVoiceOver final : public Host::Object {
 public:
  PopupVoiceOver(Host::Injected<AudioService::AudioService> audioService,
                 Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> addressableLoader)
      : _audioService(std::move(audioService)), _addressableLoader(std::move(addressableLoader)) {}

  Host::Task<> Load(std::string voAddressableKey);  // an empty key leaves it without a clip
  bool HasClip() const { return bool(_voAudioClip); }

  Host::Duration Play();  // from the start; gives how long it takes
  void Stop();

 private:
  Host::Injected<AudioService::AudioService> _audioService;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Shared<Host::AudioClip> _voAudioClip;
  Host::Shared<AudioService::SoundPlayInstance> _voSoundPlayInstance;
};

}  // namespace Ombrel::Shell
