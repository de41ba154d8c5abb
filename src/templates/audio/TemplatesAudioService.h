#pragma once
#include "app/asset-loader/AddressableLoader.h"
#include "app/audio/AudioService.h"
#include "host/assets/AssetReference.h"

namespace Ombrel::Templates {

using AudioService::MixerGroupNames;

// Loads a sound by key or reference and plays it through the app's audio service. A clip that is missing or can't be
// played is logged. The call then gives an empty sound, and waiting for that ends at once.
//
//   co_await _audio->PlayAudioUntilDone("Word_cat", {}, MixerGroupNames::Narrator);
class TemplatesAudioService final : public Host::Object {
 public:
  using Sound = Host::Shared<AudioService::SoundPlayInstance>;
  using Settings = AudioService::SoundSettings;  // `group` takes the place of their mixer group
  using ClipReference = Host::AssetReference<Host::AudioClip>;
  using ConfigReference = Host::AssetReference<AudioService::SoundConfig>;

  TemplatesAudioService(Host::Injected<AudioService::AudioService> audioService,
                        Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> addressableLoader);

  Host::Task<> Initialize();  // does nothing if the app has done it already

  // These end when the sound has begun. Cancelled during the load, they count the asset as missing.
  Host::Task<Sound> PlayAudio(std::string audioClipAddressableKey, Host::Labels addressableLabels = {},
                              MixerGroupNames group = MixerGroupNames::UiSFX, Settings settings = {},
                              Host::CancelToken cancellationToken = {});
  Host::Task<Sound> PlayAudio(ClipReference audioClipReference, MixerGroupNames group = MixerGroupNames::UiSFX,
                              Settings settings = {}, Host::CancelToken cancellationToken = {});
  // A config that fails to load fails the task.
  Host::Task<Sound> PlaySoundConfig(std::string soundConfigAddressableKey, Host::Labels addressableLabels = {},
                                    Host::CancelToken cancellationToken = {});
  Host::Task<Sound> PlaySoundConfig(ConfigReference soundConfigReference, Host::CancelToken cancellationToken = {});

  // A clip begins even if the token is cancelled during its load, and then plays on.
  Host::Task<> PlayAudioUntilDone(std::string audioClipAddressableKey, Host::Labels addressableLabels = {},
                                  MixerGroupNames group = MixerGroupNames::UiSFX, Settings settings = {},
                                  Host::CancelToken cancellationToken = {});
  Host::Task<> PlayAudioUntilDone(ClipReference audioClipReference, MixerGroupNames group = MixerGroupNames::UiSFX,
                                  Settings settings = {}, Host::CancelToken cancellationToken = {});
  Host::Task<> PlaySoundConfigUntilDone(std::string soundConfigAddressableKey, Host::Labels addressableLabels = {},
                                        Host::CancelToken cancellationToken = {});
  Host::Task<> PlaySoundConfigUntilDone(ConfigReference soundConfigReference, Host::CancelToken cancellationToken = {});

  // Until it completes or is stopped. Cancelling stops it and ends the wait as cancelled; with a token that is
  // cancelled already there is no wait.
  Host::Task<> WaitUntilAudioIsDone(Sound soundInstance, Host::CancelToken cancellationToken = {});

 private:
  struct Complaints {
    std::string Missing, Failed;
  };

  Host::Task<Sound> PlayClip(Host::Task<Host::Shared<Host::AudioClip>> load, MixerGroupNames group, Settings settings,
                             Host::CancelToken token, Complaints complaints);
  Host::Task<Sound> PlayConfig(Host::Task<Host::Shared<AudioService::SoundConfig>> load, Host::CancelToken token,
                               std::string missing);
  Host::Task<> UntilDone(Host::Task<Sound> start, Host::CancelToken token);

  Host::Injected<AudioService::AudioService> _audioService;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
};
using ITemplatesAudioService = TemplatesAudioService;

}  // namespace Ombrel::Templates
