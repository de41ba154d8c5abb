#pragma once
#include "host/container/Container.h"
#include "templates/video-player/VideoPlayerFactory.h"

namespace Ombrel::VideoPlayerService {

// Adds the factory of video players.
struct VideoPlayerServiceInstaller {
  static void InstallBindings(Host::Container& container) { container.Bind<VideoPlayerFactory>().AtStart(); }
};

}  // namespace Ombrel::VideoPlayerService
