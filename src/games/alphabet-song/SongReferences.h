#pragma once
#include "host/cameras/Camera.h"
#include "legacy/screens/video/LetterBoxHandler.h"

namespace Ombrel::Games::Keldra::Reading::Song {

namespace Videos = Ombrel::Keldra::Reading::Videos;

// The parts of the game's template that its controller uses. It stands beside that.
struct SongReferences final : Host::Component {
  static void Describe(Host::Description<SongReferences>& d) {
    d.Field("FullScreenVideoScreen", &SongReferences::FullScreenVideoScreen)
        .Field("Camera", &SongReferences::Camera)
        .Field("LetterBoxHandler", &SongReferences::LetterBoxHandler);
  }

  Host::Ref<Host::Component> FullScreenVideoScreen;
  Host::Ref<Host::Camera> Camera;
  Host::Ref<Videos::LetterBoxHandler> LetterBoxHandler;
};

}  // namespace Ombrel::Games::Keldra::Reading::Song
