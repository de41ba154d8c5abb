#pragma once
#include <vector>

#include "app/cameras/ITemplateCameraHandler.h"

namespace Ombrel::CameraUtilities::API::Defaults {

// Knows the camera handlers that are active on and below its object when it is created. Of two with one name
// the first counts.
class DefaultTemplateCameraHandlerContainer final : public Host::Component,
                                                    public virtual Interfaces::ITemplateCameraHandlerContainer {
 public:
  static void Describe(Host::Description<DefaultTemplateCameraHandlerContainer>& d) {
    d.Bases<ITemplateCameraHandlerContainer>();
  }

  Host::Ref<Interfaces::ITemplateCameraHandler> GetCameraHandlerByLayerName(
      const std::string& layerName) const override;

 private:
  void OnCreated() override;

  std::vector<Host::Ref<Interfaces::ITemplateCameraHandler>> _children;
};

}  // namespace Ombrel::CameraUtilities::API::Defaults
