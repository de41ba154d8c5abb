#pragma once
#include "templates/rounds/RoundController.h"
#include "templates/video/FullScreenVideoPlayerWidgetController.h"

namespace Ombrel::Templates {

// A round to watch, which is neither scored nor counted. It is over when its video ends or is skipped; a video that
// can't be loaded cancels the activity.
class ReadingVideoPlayerRoundController final : public RoundController<NoneRoundControllerData> {
 public:
  static void Describe(Host::Description<ReadingVideoPlayerRoundController>& d);

  std::string GetCameraLayerForInstantiation() const override { return CameraLayers::Activity2DOrthographic; }

 private:
  Host::Task<> OnInit() override;
  Host::Task<> OnStartRound() override { return _widgetController->OnStartRound(); }
  Host::Task<> OnRetryRound() override { return {}; }
  Host::Task<> OnEndRound() override { return {}; }
  Host::Task<> OnDeinit() override { return {}; }  // its handlers go with the widget

  void OnVideoOver() { InvokeNextRoundEvent(); }
  void OnVideoLoadError();

  Host::Ref<Host::SceneObject> _workspaceTransform;
  Host::Ref<FullScreenVideoPlayerWidgetController> _widgetController;
};

}  // namespace Ombrel::Templates
