#pragma once
#include "app/video-player/VideoPlayerFactory.h"
#include "host/container/Container.h"

namespace Ombrel::VideoPlayerService {

// Adds the factory of video players.
struct VideoPlayerServiceInstaller {
  static void InstallBindings(Host::Container& container) { container.Bind<VideoPlayerFactory>().AtStart(); }
};

}  // namespace Ombrel::VideoPlayerService
