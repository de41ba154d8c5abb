#pragma once

#include "app/states/LoadingScreen.h"
#include "host/Host.h"
#include "host/text/Label.h"
#include "host/ui/RectTransform.h"
#include "host/ui/Slider.h"

namespace Ombrel::Shell {

// A panel that drops in from above, shows a progress bar and a caption with counting dots, and rises away.
class LumoraLoadingScreen final : public ApplicationStateLoader::Loading::LoadingScreen {
 public:
  static void Describe(Host::Description<LumoraLoadingScreen>& d);

  Host::Task<> Show() override;
  Host::Task<> Hide() override;
  void Report(float value) override;

 private:
  Host::Task<> AnimateLoadingTextEllipses(Host::CancelToken token);

  Host::Ref<Host::SceneObject> _loadingParent;
  Host::Ref<Host::Slider> _progressBar;
  Host::Ref<Host::Label> _loadingText;
  Host::Ref<Host::RectTransform> _backgroundImageRectTransform;  // its height sets how far the panel travels
  Host::CancelSource _ellipses;
};

}  // namespace Ombrel::Shell
