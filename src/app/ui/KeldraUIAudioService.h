/*
 * Declares the audio service that keeps loaded sound settings by id. Initialize fills the map
 * through the loader, and Play hands what it finds there to the audio service.
 */
#pragma once

#include <map>

#include "app/asset-loader/AddressableLoader.h"
#include "app/audio/AudioService.h"
#include "app/ui/IKeldraUIAudioService.h"
#include "host/Host.h"

namespace Ombrel::Shell {

// Keeps the interface's sounds for the whole run.
class KeldraUIAudioService final : public Host::Object, public virtual IKeldraUIAudioService {
 public:
  static void Describe(Host::Description<KeldraUIAudioService>& d);

  Host::Task<> Initialize() override;
  Host::Shared<AudioService::SoundPlayInstance> Play(const std::string& audioId) override;

 private:
  Host::Injected<AudioService::AudioService> _audioService;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  // Keyed by the plain audio id, not by the longer asset key.
  std::map<std::string, Host::Shared<AudioService::SoundConfig>> _audioConfigurationsMap;
};

}  // namespace Ombrel::Shell
