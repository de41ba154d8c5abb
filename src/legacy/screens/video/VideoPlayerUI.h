#pragma once
#include "host/ui/Button.h"
#include "host/ui/Slider.h"

namespace Ombrel::Keldra::Reading::Videos {

// The video player's own controls, on the root of the template "VideoPlayerUI".
struct VideoPlayerUI final : Host::Component {
  static void Describe(Host::Description<VideoPlayerUI>& d) {
    d.Field("_frame", &VideoPlayerUI::Frame)
        .Field("_pauseOverlay", &VideoPlayerUI::PauseOverlay)
        .Field("_pauseButton", &VideoPlayerUI::PauseButton)
        .Field("_pauseOverlayPlayButton", &VideoPlayerUI::PauseOverlayPlayButton)
        .Field("_skipButton", &VideoPlayerUI::SkipButton)
        .Field("_loadingBar", &VideoPlayerUI::LoadingBar)
        .Field("_replayButton", &VideoPlayerUI::ReplayButton)
        .Field("_advanceButton", &VideoPlayerUI::AdvanceButton);
  }

  void ShowEndChoice(bool isShown) {
    ReplayButton->Owner().SetActive(isShown);
    AdvanceButton->Owner().SetActive(isShown);
  }

  Host::Ref<Host::RectTransform> Frame;  // holds the rest, and is laid over the video
  Host::Ref<Host::SceneObject> PauseOverlay;
  Host::Ref<Host::Button> PauseButton, PauseOverlayPlayButton, SkipButton, ReplayButton, AdvanceButton;
  Host::Ref<Host::Slider> LoadingBar;
};

}  // namespace Ombrel::Keldra::Reading::Videos
