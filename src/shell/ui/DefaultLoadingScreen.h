#pragma once

#include "app/states/LoadingScreen.h"
#include "host/Host.h"
#include "host/text/Label.h"
#include "host/ui/CanvasGroup.h"

namespace Ombrel::Shell {

// A cover that is there at once and fades away. It can tell the progress in per cent.
class DefaultLoadingScreen final : public ApplicationStateLoader::Loading::LoadingScreen {
 public:
  static void Describe(Host::Description<DefaultLoadingScreen>& d);

  Host::Task<> Show() override;
  Host::Task<> Hide() override;
  void Report(float value) override;

 private:
  Host::Task<> FadeTo(float targetAlpha, Host::Duration time);  // its last step stays short of the target

  Host::Ref<Host::CanvasGroup> _canvasGroupComponent;
  Host::Ref<Host::Label> _progressTextComponent;  // may be unset
};

using LoginLoadingScreen = DefaultLoadingScreen;

}  // namespace Ombrel::Shell
