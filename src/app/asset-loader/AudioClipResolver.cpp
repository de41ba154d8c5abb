/*
 * Connects the general resolver to an audio source, found at creation unless the scene names one.
 */
#include "app/asset-loader/AudioClipResolver.h"

namespace Ombrel::AddressableLoadingFramework::Resolvers {

using namespace Host;

void AudioClipResolver::Describe(Description<AudioClipResolver>& d) {
  d.Bases<AddressableAssetResolver>().Field("_audioSourceComponent", &AudioClipResolver::_audioSourceComponent);
}

void AudioClipResolver::OnCreated() {
  if (!_audioSourceComponent) _audioSourceComponent = Owner().Get<AudioSource>();
}

Task<> AudioClipResolver::AssetLoaded(Shared<AudioClip> asset) {
  // After a failed load the asset is null, and setting it removes the clip that was there.
  Require(_audioSourceComponent, "Audio Source").SetClip(asset);
  co_return;
}

}  // namespace Ombrel::AddressableLoadingFramework::Resolvers
