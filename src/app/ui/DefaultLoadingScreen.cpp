/*
 * Covers the screen at once, without an animation, and uncovers it with a slow fade.
 */
#include "app/ui/DefaultLoadingScreen.h"

#include "host/tweens/LookTweens.h"

namespace Ombrel::Shell {

using namespace Host;

constexpr Duration FadeTime = 2s, SignFadeTime = 0.3s;

Task<> DefaultLoadingScreen::Show() {
  _canvasGroupComponent->SetAlpha(1);
  if (_sign) _sign->SetAlpha(1);
  return {};
}

Task<> DefaultLoadingScreen::Hide() {
  // Not waited for: the sign is gone after 0.3 s, while the returned fade takes 2 s.
  if (_sign) Tweens::Fade(_sign, 0, SignFadeTime);
  return FadeTo(0, FadeTime);
}

}  // namespace Ombrel::Shell
