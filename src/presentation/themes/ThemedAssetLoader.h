#pragma once
#include "app/asset-loader/AddressableAssetFactory.h"
#include "presentation/themes/ThemeService.h"

namespace Ombrel::ThemeService::Internal {

// The asset factory of the theme module's components. It keeps to the theme under which it first found anything.
class ThemedAssetLoader final : public AddressableLoadingFramework::Factories::AddressableAssetFactory {
 public:
  ThemedAssetLoader(const Host::Shared<ThemeService>& themeService, Host::Labels* labels, Host::MergeMode mergeMode)
      : AddressableAssetFactory(themeService, labels, mergeMode) {}

 private:
  std::string_view KindInWarnings() const override { return "Themed Asset"; }
};

}  // namespace Ombrel::ThemeService::Internal
