#pragma once
#include <string>

#include "host/scene/Component.h"
#include "presentation/themes/ThemedAssetLoader.h"

namespace Ombrel::ThemeService::Internal {

// A component of the kind TBase that names one asset of the theme. It keeps to the theme that is active
// when it is injected.
template <class TBase, class TAssetType>
class ThemedComponent : public TBase {
 public:
  static void Describe(Host::Description<ThemedComponent>& d) {
    d.template Bases<TBase>()
        .Field("_addressableKey", &ThemedComponent::_addressableKey)
        .Field("_mergeMode", &ThemedComponent::_mergeMode)
        .Field("_labels", &ThemedComponent::_labels)
        .Inject(&ThemedComponent::ConfigureThemeService);
  }

 protected:
  // None if the theme has no such asset. It fails only if the component was never injected.
  Host::Task<Host::Shared<TAssetType>> LoadThemedAsset() {
    co_return co_await _themedAssetLoader->template Load<TAssetType>(_addressableKey);
  }

  void OnDestroyed() override {
    if (_themedAssetLoader) _themedAssetLoader->Dispose();
  }

  std::string _addressableKey;

 private:
  void ConfigureThemeService(Host::Injected<ThemeService> themeService) {
    _themedAssetLoader = Host::Make<ThemedAssetLoader>(themeService, &_labels, _mergeMode);
    LocateResources();
  }

  void LocateResources() { _themedAssetLoader->template PreloadResourceLocations<TAssetType>().Forget(); }

  Host::MergeMode _mergeMode = Host::MergeMode::Intersection;
  Host::Labels _labels;
  Host::Shared<ThemedAssetLoader> _themedAssetLoader;
};

}  // namespace Ombrel::ThemeService::Internal
