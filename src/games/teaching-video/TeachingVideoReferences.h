#pragma once
#include <string_view>

#include "host/cameras/Camera.h"
#include "legacy/screens/video/LetterBoxHandler.h"

namespace Ombrel::Games::Keldra::Reading::TeachingVideo {

namespace Videos = Ombrel::Keldra::Reading::Videos;

// The parts of the game's template that its controller uses. It stands beside that.
class TeachingVideoReferences final : public Host::Component {
 public:
  static void Describe(Host::Description<TeachingVideoReferences>& d);

  Host::Ref<Host::Component> FullScreenVideoScreen;
  Host::Ref<Host::Camera> Camera;
  Host::Ref<Videos::LetterBoxHandler> LetterBoxHandler;

  void VerifyReferences();  // looks below its object for those that the template has not set

 private:
  static Host::Ref<Host::Component> FindComponentByNameInChildren(std::string_view name, Host::SceneObject& parent);
};

}  // namespace Ombrel::Games::Keldra::Reading::TeachingVideo
