/*
 * Declares the handler's fields to the host and, once created, puts the layer's root and what is
 * below it into the render layer of the same name. Objects added later are not reached from here.
 */
#include "app/cameras/DefaultTemplateCameraHandler.h"

#include "app/util/TransformExtensions.h"

namespace Ombrel::CameraUtilities::API::Defaults {

void DefaultTemplateCameraHandler::Describe(Host::Description<DefaultTemplateCameraHandler>& d) {
  d.Bases<ITemplateCameraHandler>()
      .Requires<Host::Camera>()
      .Field("_parent", &DefaultTemplateCameraHandler::_parent)
      .Field("_layerNameString", &DefaultTemplateCameraHandler::_layerNameString);
}

void DefaultTemplateCameraHandler::OnCreated() {
  KeldraUtilities::TransformExtensions::SetLayersRecursively(_parent, LayerName());
}

}  // namespace Ombrel::CameraUtilities::API::Defaults
