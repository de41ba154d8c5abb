#pragma once
#include "app/states/FadingLoadingScreen.h"

namespace Ombrel::Shell {

// A cover that is there at once and fades away.
class DefaultLoadingScreen final : public ApplicationStateLoader::Loading::FadingLoadingScreen {
 public:
  static void Describe(Host::Description<DefaultLoadingScreen>& d) { d.Bases<FadingLoadingScreen>(); }

  Host::Task<> Show() override;
  Host::Task<> Hide() override;
};

using LoginLoadingScreen = DefaultLoadingScreen;

}  // namespace Ombrel::Shell
