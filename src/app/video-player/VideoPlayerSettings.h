#pragma once

namespace Ombrel::VideoPlayerService {

// The options of one new player.
struct VideoPlayerSettings {
  bool CanPauseByTapping = false;
  bool HasSkipButton = false;
  bool PlayOnVideoSet = false;
  bool ShouldAnimateOnToggle = false;  // these two: the full-screen player only
  bool FullScreenOnCreation = true;
};

}  // namespace Ombrel::VideoPlayerService
