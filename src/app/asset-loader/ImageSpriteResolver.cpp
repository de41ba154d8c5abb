/*
 * Takes the sprite that was loaded and shows it on an image, which is either set as a field or
 * looked up on the owner.
 */
#include "app/asset-loader/ImageSpriteResolver.h"

namespace Ombrel::AddressableLoadingFramework::Resolvers {

using namespace Host;

void ImageSpriteResolver::Describe(Description<ImageSpriteResolver>& d) {
  d.Bases<AddressableAssetResolver>().Field("_imageComponent", &ImageSpriteResolver::_imageComponent);
}

void ImageSpriteResolver::OnCreated() {
  // An image that was set beforehand wins over the owner's.
  if (!_imageComponent) _imageComponent = Owner().Get<Image>();
}

Task<> ImageSpriteResolver::AssetLoaded(Shared<Sprite> asset) {
  Require(_imageComponent, "Image").SetSprite(asset);
  co_return;
}

}  // namespace Ombrel::AddressableLoadingFramework::Resolvers
