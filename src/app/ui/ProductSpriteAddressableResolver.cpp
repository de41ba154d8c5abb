/*
 * Loads a sprite by the key that a subclass names and puts it on an image. The image must be known
 * by the time the sprite arrives.
 */
#include "app/ui/ProductSpriteAddressableResolver.h"

#include "host/looks/Sprite.h"

namespace Ombrel::Shell {

using namespace Host;

void ProductSpriteAddressableResolver::Describe(Description<ProductSpriteAddressableResolver>& d) {
  d.Bases<BaseAddressableResolver>()
      .Field("_imageComponent", &ProductSpriteAddressableResolver::_imageComponent)
      .Inject(&ProductSpriteAddressableResolver::_loader);
}

void ProductSpriteAddressableResolver::OnCreated() {
  // An image set in the description wins over the object's own.
  if (!_imageComponent) _imageComponent = Owner().Get<Image>();
}

Task<> ProductSpriteAddressableResolver::LoadAddressableInternal() {
  // The wait is bound to the lifetime, as the object may go while the sprite loads.
  LoadAddressable(co_await WaitFor(_loader->LoadAssetAsync<Sprite>(AssetKey()), _lifetime));
}

void ProductSpriteAddressableResolver::LoadAddressable(Shared<Sprite> sprite) {
  if (!_imageComponent) throw NullReferenceException(Owner().Name() + ": Image Component is Null or Missing");
  _imageComponent->SetSprite(std::move(sprite));
}

}  // namespace Ombrel::Shell
