#pragma once
#include "app/states/FadingLoadingScreen.h"

namespace Ombrel::Shell {

// A cover that is there at once and fades away. Its sign goes first, so that it does not linger over faces and words.
class DefaultLoadingScreen final : public ApplicationStateLoader::Loading::FadingLoadingScreen {
 public:
  static void Describe(Host::Description<DefaultLoadingScreen>& d) {
    d.Bases<FadingLoadingScreen>().Field("_sign", &DefaultLoadingScreen::_sign);
  }

  Host::Task<> Show() override;
  Host::Task<> Hide() override;

 private:
  Host::Ref<Host::CanvasGroup> _sign;  // may be unset
};

using LoginLoadingScreen = DefaultLoadingScreen;

}  // namespace Ombrel::Shell
