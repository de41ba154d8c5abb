#pragma once
#include "app/video-player/VideoPlayerBase.h"

namespace Ombrel::VideoPlayerService {

// Fills a rectangle of a canvas, and is always shown.
class EmbeddedVideoPlayer final : public VideoPlayerBase {};

}  // namespace Ombrel::VideoPlayerService
