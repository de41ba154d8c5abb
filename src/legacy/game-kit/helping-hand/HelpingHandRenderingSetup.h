#pragma once
#include <string>

#include "host/cameras/Camera.h"

namespace Ombrel::Keldra::Reading::HelpingHand {

// For a scene that wants the hand's layer drawn over all that its main camera draws.
class HelpingHandRenderingSetup final : public Host::Component {
 public:
  void RenderingSetup(const Host::Camera& mainCamera, const std::string& layerName);
};

}  // namespace Ombrel::Keldra::Reading::HelpingHand
