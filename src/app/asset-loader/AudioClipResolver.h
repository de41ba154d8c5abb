#pragma once
#include "app/asset-loader/AddressableAssetResolver.h"
#include "host/sound/AudioSource.h"

namespace Ombrel::AddressableLoadingFramework::Resolvers {

// Gives an audio source, by default that of its own object, its clip. It does not play it.
class AudioClipResolver final : public AddressableAssetResolver<Host::AudioClip> {
 public:
  static void Describe(Host::Description<AudioClipResolver>& d);

 private:
  void OnCreated() override;
  Host::Task<> AssetLoaded(Host::Shared<Host::AudioClip> asset) override;

  Host::Ref<Host::AudioSource> _audioSourceComponent;
};

}  // namespace Ombrel::AddressableLoadingFramework::Resolvers
