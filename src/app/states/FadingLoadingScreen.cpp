/*
 * Shows progress as text and fades the whole screen frame by frame; derived screens decide when.
 */
#include "app/states/FadingLoadingScreen.h"

#include <cmath>

#include "host/frame/Frames.h"
#include "host/tasks/Waits.h"

namespace Ombrel::ApplicationStateLoader::Loading {

using namespace Host;

void FadingLoadingScreen::Describe(Description<FadingLoadingScreen>& d) {
  d.Bases<LoadingScreen>()
      .Field("_canvasGroupComponent", &FadingLoadingScreen::_canvasGroupComponent)
      .Field("_progressTextComponent", &FadingLoadingScreen::_progressTextComponent);
}

// Seven digits are all that a float is sure of: 0.3 reads 30, not 30.000002.
void FadingLoadingScreen::Report(float value) {
  if (_progressTextComponent) _progressTextComponent->SetText(Format("Loading: {0:.7g}%", value * 100));
}

Task<> FadingLoadingScreen::FadeTo(float targetAlpha, Duration time) {
  // Starting from the present alpha lets a fade begin halfway without a jump.
  const float startAlpha = _canvasGroupComponent->Alpha();
  // With 0.25 s frames and a time of 1 s, t is 0, 0.25, 0.5 and 0.75, so a fade from 0 to 1 ends
  // at 0.75.
  for (float t = 0; t < 1; t += static_cast<float>(The<Frames>().Delta() / time)) {
    _canvasGroupComponent->SetAlpha(std::lerp(startAlpha, targetAlpha, t));
    co_await EndOfFrame(_lifetime);
  }
}

}  // namespace Ombrel::ApplicationStateLoader::Loading
