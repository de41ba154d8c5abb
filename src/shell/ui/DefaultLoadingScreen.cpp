#include "shell/ui/DefaultLoadingScreen.h"

#include <cmath>

namespace Ombrel::Shell {

using namespace Host;

constexpr Duration FadeTime = 2s;

void DefaultLoadingScreen::Describe(Description<DefaultLoadingScreen>& d) {
  d.Bases<LoadingScreen>()
      .Field("_canvasGroupComponent", &DefaultLoadingScreen::_canvasGroupComponent)
      .Field("_progressTextComponent", &DefaultLoadingScreen::_progressTextComponent);
}

Task<> DefaultLoadingScreen::Show() {
  _canvasGroupComponent->SetAlpha(1);
  return {};
}

Task<> DefaultLoadingScreen::Hide() { return FadeTo(0, FadeTime); }

// Seven digits are all that a float is sure of: 0.3 reads 30, not 30.000002.
void DefaultLoadingScreen::Report(float value) {
  if (_progressTextComponent) _progressTextComponent->SetText(Format("Loading: {0:.7g}%", value * 100));
}

Task<> DefaultLoadingScreen::FadeTo(float targetAlpha, Duration time) {
  const float startAlpha = _canvasGroupComponent->Alpha();
  for (float t = 0; t < 1; t += static_cast<float>(The<Frames>().Delta() / time)) {
    _canvasGroupComponent->SetAlpha(std::lerp(startAlpha, targetAlpha, t));
    co_await EndOfFrame(_lifetime);
  }
}

}  // namespace Ombrel::Shell
