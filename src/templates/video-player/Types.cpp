/*
 * Adds the three video player components to the type registry, after the app's own types have been
 * registered.
 */
#include "templates/video-player/Types.h"

#include "app/Types.h"
#include "templates/video-player/EmbeddedVideoPlayer.h"
#include "templates/video-player/FullScreenVideoPlayer.h"
#include "templates/video-player/VideoScreen.h"

using namespace Ombrel::VideoPlayerService;

void RegisterVideoPlayerTypes() {
  RegisterAppTypes();
  Host::TypeRegistry::Add<FullScreenVideoPlayer, EmbeddedVideoPlayer, VideoScreen>();
}
