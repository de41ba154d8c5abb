#pragma once
#include <string>

#include "host/core/Log.h"
#include "host/scene/SceneObject.h"
#include "presentation/themes/BaseResolver.h"
#include "presentation/themes/ThemedComponent.h"

namespace Ombrel::ThemeService::Resolvers {

// A theme resolver of one class of asset. Only a failure of its subclass fails a load; all else is logged. Kept for
// games and tools that are built elsewhere.
template <class TAssetType>
class ThemeAssetResolver : public Internal::ThemedComponent<BaseResolver, TAssetType> {
 public:
  static void Describe(Host::Description<ThemeAssetResolver>& d) {
    d.template Bases<Internal::ThemedComponent<BaseResolver, TAssetType>>();
  }

  void SetAddressableKey(std::string key) { this->_addressableKey = std::move(key); }

 protected:
  virtual Host::Task<> AssetLoaded(Host::Shared<TAssetType> asset) = 0;  // with none if the theme lacks it

  Host::Task<> ActivateLoading() override {
    if (Host::IsBlank(this->_addressableKey)) {
      Host::Log::Warning("Unable to Load Asset, addressableKey missing: {0}", this->Owner().Name());
      co_return;
    }
    auto load = this->LoadThemedAsset();
    if (Host::Error error = co_await load.Outcome())
      Host::Log::Exception(error);
    else if (!this->IsDestroyed())
      co_await AssetLoaded(load.Result());
  }
};

}  // namespace Ombrel::ThemeService::Resolvers
