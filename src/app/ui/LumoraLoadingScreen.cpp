/*
 * Moves a panel into view, animates its caption meanwhile, and moves it out again. Show starts the
 * dots and the drop side by side and Hide ends the dots before the rise. Both return after a delay
 * as long as their tween.
 */
#include "app/ui/LumoraLoadingScreen.h"

#include <algorithm>

#include "host/tweens/Tweens.h"

namespace Ombrel::Shell {

using namespace Host;

constexpr Duration LoadingEllipsesDelay = 0.25s;
constexpr Duration LoadingScreenShowDuration = 1s;
constexpr Duration LoadingScreenDismissalDuration = 0.75s;
constexpr int MostDots = 3;

void LumoraLoadingScreen::Describe(Description<LumoraLoadingScreen>& d) {
  d.Bases<LoadingScreen>()
      .Field("_loadingParent", &LumoraLoadingScreen::_loadingParent)
      .Field("_progressBar", &LumoraLoadingScreen::_progressBar)
      .Field("_loadingText", &LumoraLoadingScreen::_loadingText)
      .Field("_backgroundImageRectTransform", &LumoraLoadingScreen::_backgroundImageRectTransform);
}

Task<> LumoraLoadingScreen::Show() {
  // Linked to the lifetime, so the dots end with the screen even if Hide is not called.
  _ellipses = CancelSource::LinkedTo({_lifetime});
  AnimateLoadingTextEllipses(_ellipses).Forget();

  Vector3 above = _loadingParent->Position();
  // The scale turns the panel's own height into the units of the position: 1080 at a scale of 2
  // gives 2160.
  above.y = _backgroundImageRectTransform->Height() * _loadingParent->Scale().y;
  _loadingParent->SetPosition(above);
  Tweens::MoveLocal(_loadingParent, Tweens::Along::Y, 0, LoadingScreenShowDuration).With(Ease::OutBack);
  co_await Delay(LoadingScreenShowDuration, _lifetime);
}

Task<> LumoraLoadingScreen::Hide() {
  _ellipses.Cancel();

  float above = _backgroundImageRectTransform->Height() / 2;
  Tweens::MoveLocal(_loadingParent, Tweens::Along::Y, above, LoadingScreenDismissalDuration).With(Ease::InBack);
  co_await Delay(LoadingScreenDismissalDuration, _lifetime);
}

void LumoraLoadingScreen::Report(float value) { _progressBar->SetValue(std::clamp(value, 0.0f, 1.0f)); }

Task<> LumoraLoadingScreen::AnimateLoadingTextEllipses(CancelToken token) {
  // Read once before the loop, so that dots are added to the bare caption and do not pile up.
  const std::string caption = _loadingText->Text();
  for (int step = 1;; ++step) {
    co_await Delay(LoadingEllipsesDelay, token);
    // Steps 1, 2, 3 and 4 give 1, 2, 3 and 0 dots.
    _loadingText->SetText(caption + std::string(step % (MostDots + 1), '.'));
  }
}

}  // namespace Ombrel::Shell
