#pragma once
#include "app/states/LoadingScreen.h"
#include "presentation/themes/ThemedComponent.h"

namespace Ombrel::ThemeService {

// A loading screen whose art is one asset of the active theme.
template <class TAssetType, class TScreen = ApplicationStateLoader::Loading::LoadingScreen>
class ThemedLoadingScreen : public Internal::ThemedComponent<TScreen, TAssetType> {
 public:
  static void Describe(Host::Description<ThemedLoadingScreen>& d) {
    d.template Bases<typename ThemedLoadingScreen::ThemedComponent>();
  }

 protected:
  // It is kept once it has come. None, where the theme lacks it, is tried again at the next call.
  Host::Task<Host::Shared<TAssetType>> LoadAsset() {
    if (!_inMemoryThemedAsset) _inMemoryThemedAsset = co_await this->LoadThemedAsset();
    co_return _inMemoryThemedAsset;
  }

 private:
  Host::Shared<TAssetType> _inMemoryThemedAsset;
};

}  // namespace Ombrel::ThemeService
