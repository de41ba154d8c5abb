#pragma once

namespace Ombrel::Shell {

// The keys of the objects that all screens share.
struct KeldraUIAddressableKeys {
  static constexpr auto CanvasLoadingSpinner = "KeldraUI_CanvasLoadingSpinner";
  static constexpr auto CanvasLoadingOverlay = "KeldraUI_CanvasLoadingOverlay";
};

// The keys of the sounds that they share.
struct KeldraUIAudioAddressableKeys {
  static constexpr auto AudioClickAudioConfig = "KeldraUI_SFXClickAudioConfig";
  static constexpr auto ProductNarratorYesAudioClip = "KeldraUIProduct_NarratorYesAudioClip";
  static constexpr auto ProductNarratorNoAudioClip = "KeldraUIProduct_NarratorNoAudioClip";
  static constexpr auto ProductNarratorStopPlayingAudioClip = "KeldraUIProduct_NarratorStopPlayingAudioClip";
};

// The sounds of the interface's audio service.
struct KeldraUIAudioIds {
  static constexpr auto AudioClick = "SFXClick";
};

}  // namespace Ombrel::Shell
