#pragma once
#include "app/asset-loader/SceneObjectFactory.h"
#include "app/states/FadingLoadingScreen.h"
#include "presentation/themes/ThemedLoadingScreen.h"

namespace Ombrel::Template::PlaceAnswer {

// Fades in and out, and shows the progress in percent over the theme's background, or over its own plain one.
class StandardThemedLoadingScreen final
    : public ThemeService::ThemedLoadingScreen<Host::Template, ApplicationStateLoader::Loading::FadingLoadingScreen> {
 public:
  static void Describe(Host::Description<StandardThemedLoadingScreen>& d);

  Host::Task<> Show() override;
  Host::Task<> Hide() override { return FadeTo(0, _fadeTime); }

 private:
  void PlaceBackground(const Host::Shared<Host::Template>& background);

  Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> _sceneObjectFactory;
  Host::Duration _fadeTime{2};
  Host::Ref<Host::SceneObject> _backgroundAnchor, _defaultScreen;
  Host::Ref<Host::SceneObject> _instancedThemedAsset;
};

}  // namespace Ombrel::Template::PlaceAnswer
