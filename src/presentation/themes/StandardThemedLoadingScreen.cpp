#include "presentation/themes/StandardThemedLoadingScreen.h"

#include <cmath>

#include "host/frame/Frames.h"
#include "host/tasks/Waits.h"

namespace Ombrel::Template::PlaceAnswer {

using namespace Host;

void StandardThemedLoadingScreen::Describe(Description<StandardThemedLoadingScreen>& d) {
  using Self = StandardThemedLoadingScreen;
  d.Bases<ThemedLoadingScreen>()
      .Inject(&Self::_sceneObjectFactory)
      .Field("_fadeTime", &Self::_fadeTime)
      .Field("_progressTextComponent", &Self::_progressTextComponent)
      .Field("_canvasGroupComponent", &Self::_canvasGroupComponent)
      .Field("_backgroundAnchor", &Self::_backgroundAnchor)
      .Field("_defaultScreen", &Self::_defaultScreen);
}

Task<> StandardThemedLoadingScreen::Show() {
  if (!_instancedThemedAsset) {
    auto background = co_await WaitFor(LoadAsset(), _lifetime);
    if (background) PlaceBackground(background);
  }
  _canvasGroupComponent->SetAlpha(0);
  co_await FadeTo(1, _fadeTime);
}

void StandardThemedLoadingScreen::PlaceBackground(const Shared<Host::Template>& background) {
  _instancedThemedAsset = _sceneObjectFactory->Create(background, _backgroundAnchor);
  _instancedThemedAsset->SetLocalPosition(Vector3(0));
  _instancedThemedAsset->SetLocalAngles(Vector3(0));
  _defaultScreen->SetActive(false);
}

void StandardThemedLoadingScreen::Report(float value) {
  if (_progressTextComponent) _progressTextComponent->SetText(Format("Loading: {0}%", value * 100));
}

Task<> StandardThemedLoadingScreen::FadeTo(float targetAlpha, Duration time) {
  float start = _canvasGroupComponent->Alpha();
  for (float t = 0; t < 1; t += static_cast<float>(The<Frames>().Delta() / time)) {
    _canvasGroupComponent->SetAlpha(std::lerp(start, targetAlpha, t));
    co_await EndOfFrame(_lifetime);
  }
}

}  // namespace Ombrel::Template::PlaceAnswer
