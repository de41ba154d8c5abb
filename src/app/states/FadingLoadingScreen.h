#pragma once
#include "app/states/LoadingScreen.h"
#include "host/text/Label.h"
#include "host/ui/CanvasGroup.h"

namespace Ombrel::ApplicationStateLoader::Loading {

// Base of the loading screens that fade as a whole, and can tell the progress in per cent.
class FadingLoadingScreen : public LoadingScreen {
 public:
  static void Describe(Host::Description<FadingLoadingScreen>& d);

  void Report(float value) override;

 protected:
  Host::Task<> FadeTo(float targetAlpha, Host::Duration time);  // its last step stays short of the target

  Host::Ref<Host::CanvasGroup> _canvasGroupComponent;

 private:
  Host::Ref<Host::Label> _progressTextComponent;  // may be unset
};

}  // namespace Ombrel::ApplicationStateLoader::Loading
