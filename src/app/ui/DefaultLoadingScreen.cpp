#include "app/ui/DefaultLoadingScreen.h"

namespace Ombrel::Shell {

using namespace Host;

constexpr Duration FadeTime = 2s;

Task<> DefaultLoadingScreen::Show() {
  _canvasGroupComponent->SetAlpha(1);
  return {};
}

Task<> DefaultLoadingScreen::Hide() { return FadeTo(0, FadeTime); }

}  // namespace Ombrel::Shell
