/*
 * Loads a themed background on the first showing, places it under the anchor and fades the screen
 * in. The instance is kept, so later showings go straight to the fade.
 */
#include "presentation/themes/StandardThemedLoadingScreen.h"

#include "host/tasks/Waits.h"

namespace Ombrel::Template::PlaceAnswer {

using namespace Host;

void StandardThemedLoadingScreen::Describe(Description<StandardThemedLoadingScreen>& d) {
  using Self = StandardThemedLoadingScreen;
  d.Bases<ThemedLoadingScreen>()
      .Inject(&Self::_sceneObjectFactory)
      .Field("_fadeTime", &Self::_fadeTime)
      .Field("_backgroundAnchor", &Self::_backgroundAnchor)
      .Field("_defaultScreen", &Self::_defaultScreen);
}

Task<> StandardThemedLoadingScreen::Show() {
  if (!_instancedThemedAsset) {
    auto background = co_await WaitFor(LoadAsset(), _lifetime);
    // Without a background the default screen stays as it is, and the next Show tries the load
    // again.
    if (background) PlaceBackground(background);
  }
  // Starts from transparent even if an earlier fade left another alpha.
  _canvasGroupComponent->SetAlpha(0);
  co_await FadeTo(1, _fadeTime);
}

void StandardThemedLoadingScreen::PlaceBackground(const Shared<Host::Template>& background) {
  _instancedThemedAsset = _sceneObjectFactory->Create(background, _backgroundAnchor);
  _instancedThemedAsset->SetLocalPosition(Vector3(0));
  _instancedThemedAsset->SetLocalAngles(Vector3(0));
  _defaultScreen->SetActive(false);
}

}  // namespace Ombrel::Template::PlaceAnswer
