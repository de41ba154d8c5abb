#include "shell/ui/LumoraLoadingScreen.h"

#include <algorithm>

#include "host/tweens/Tweens.h"

namespace Ombrel::Shell {

using namespace Host;

constexpr Duration _loadingEllipsesDelay = 0.25s;
constexpr Duration _loadingScreenShowDuration = 1s;
constexpr Duration _loadingScreenDismissalDuration = 0.75s;
constexpr int MostDots = 3;

void LumoraLoadingScreen::Describe(Description<LumoraLoadingScreen>& d) {
  d.Bases<LoadingScreen>()
      .Field("_loadingParent", &LumoraLoadingScreen::_loadingParent)
      .Field("_progressBar", &LumoraLoadingScreen::_progressBar)
      .Field("_loadingText", &LumoraLoadingScreen::_loadingText)
      .Field("_backgroundImageRectTransform", &LumoraLoadingScreen::_backgroundImageRectTransform);
}

Task<> LumoraLoadingScreen::Show() {
  _loadingTextCancellationTokenSource = CancelSource::LinkedTo({_lifetime});
  AnimateLoadingTextEllipses(_loadingTextCancellationTokenSource).Forget();

  Vector3 above = _loadingParent->Position();
  above.y = _backgroundImageRectTransform->Height() * _loadingParent->Scale().y;
  _loadingParent->SetPosition(above);
  Tweens::MoveLocal(_loadingParent, Tweens::Along::Y, 0, _loadingScreenShowDuration).With(Ease::OutBack);
  co_await Delay(_loadingScreenShowDuration, _lifetime);
}

Task<> LumoraLoadingScreen::Hide() {
  _loadingTextCancellationTokenSource.Cancel();

  float above = _backgroundImageRectTransform->Height() / 2;
  Tweens::MoveLocal(_loadingParent, Tweens::Along::Y, above, _loadingScreenDismissalDuration).With(Ease::InBack);
  co_await Delay(_loadingScreenDismissalDuration, _lifetime);
}

void LumoraLoadingScreen::Report(float value) { _progressBar->SetValue(std::clamp(value, 0.0f, 1.0f)); }

Task<> LumoraLoadingScreen::AnimateLoadingTextEllipses(CancelToken token) {
  const std::string caption = _loadingText->Text();
  for (int step = 1;; ++step) {
    co_await Delay(_loadingEllipsesDelay, token);
    _loadingText->SetText(caption + std::string(step % (MostDots + 1), '.'));
  }
}

}  // namespace Ombrel::Shell
