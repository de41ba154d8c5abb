#pragma once
#include "app/asset-loader/AddressableAssetResolver.h"
#include "host/ui/Image.h"

namespace Ombrel::AddressableLoadingFramework::Resolvers {

// Gives an image, by default that of its own object, its sprite.
class ImageSpriteResolver final : public AddressableAssetResolver<Host::Sprite> {
 public:
  static void Describe(Host::Description<ImageSpriteResolver>& d);

 private:
  void OnCreated() override;
  Host::Task<> AssetLoaded(Host::Shared<Host::Sprite> asset) override;

  Host::Ref<Host::Image> _imageComponent;
};

}  // namespace Ombrel::AddressableLoadingFramework::Resolvers
