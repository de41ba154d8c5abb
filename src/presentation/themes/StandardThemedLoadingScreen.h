#pragma once
#include "app/asset-loader/SceneObjectFactory.h"
#include "host/text/Label.h"
#include "host/ui/CanvasGroup.h"
#include "presentation/themes/ThemedLoadingScreen.h"

namespace Ombrel::Template::PlaceAnswer {

// Fades in and out, and shows the progress in percent over the theme's background, or over its own plain one.
class StandardThemedLoadingScreen final : public ThemeService::ThemedLoadingScreen<Host::Template> {
 public:
  static void Describe(Host::Description<StandardThemedLoadingScreen>& d);

  Host::Task<> Show() override;
  Host::Task<> Hide() override { return FadeTo(0, _fadeTime); }
  void Report(float value) override;

 private:
  void PlaceBackground(const Host::Shared<Host::Template>& background);
  Host::Task<> FadeTo(float targetAlpha, Host::Duration time);  // ends one step short of it

  Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> _sceneObjectFactory;
  Host::Duration _fadeTime{2};
  Host::Ref<Host::Label> _progressTextComponent;  // may be unset
  Host::Ref<Host::CanvasGroup> _canvasGroupComponent;
  Host::Ref<Host::SceneObject> _backgroundAnchor, _defaultScreen;
  Host::Ref<Host::SceneObject> _instancedThemedAsset;
};

}  // namespace Ombrel::Template::PlaceAnswer
