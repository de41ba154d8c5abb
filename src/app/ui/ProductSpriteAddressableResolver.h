/*
 * A base class that loads one picture for an image, and three subclasses that differ in the key
 * alone. OnCreated settles which image to use, then OnStart begins the load, which ends in
 * LoadAddressable.
 */
#pragma once

#include "app/asset-loader/AddressableResolver.h"
#include "host/Host.h"
#include "host/ui/Image.h"

namespace Ombrel::Shell {

// When it starts, gives an image, by default that of its own object, one of the product's pictures.
class ProductSpriteAddressableResolver : public AddressableLoadingFramework::Resolvers::BaseAddressableResolver {
 public:
  static void Describe(Host::Description<ProductSpriteAddressableResolver>& d);

  // Throws if there is no image; a caller that has a sprite already can use it without a load.
  void LoadAddressable(Host::Shared<Host::Sprite> sprite);

 protected:
  Host::Task<> LoadAddressableInternal() override;
  // Asked for when the load begins, so a subclass must be able to answer by then.
  virtual std::string AssetKey() const = 0;

 private:
  void OnCreated() override;
  // Nothing waits for this load, so the image keeps its former look until the sprite is there.
  void OnStart() override { LoadAddressableInternal().Forget(); }

  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _loader;
  Host::Ref<Host::Image> _imageComponent;
};

// Shows the host character.
class ProductHostSpriteAddressableResolver final : public ProductSpriteAddressableResolver {
 public:
  static void Describe(Host::Description<ProductHostSpriteAddressableResolver>& d) {
    // Naming the base brings in its image field and its injected loader.
    d.Bases<ProductSpriteAddressableResolver>();
  }

 private:
  std::string AssetKey() const override { return "KeldraUIProduct_KeldraHost"; }
};

// Shows the logo.
class ProductLogoSpriteAddressableResolver final : public ProductSpriteAddressableResolver {
 public:
  static void Describe(Host::Description<ProductLogoSpriteAddressableResolver>& d) {
    d.Bases<ProductSpriteAddressableResolver>();
  }

 private:
  std::string AssetKey() const override { return "KeldraUIProduct_KeldraLogo"; }
};

// Shows the splash picture.
class ProductSplashAddressableResolver final : public ProductSpriteAddressableResolver {
 public:
  static void Describe(Host::Description<ProductSplashAddressableResolver>& d) {
    d.Bases<ProductSpriteAddressableResolver>();
  }

 private:
  std::string AssetKey() const override { return "KeldraUIProduct_KeldraSplash"; }
};

}  // namespace Ombrel::Shell
