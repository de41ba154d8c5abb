/*
 * Collects the handlers once, at creation, and answers lookups by layer name from that list.
 */
#include "app/cameras/DefaultTemplateCameraHandlerContainer.h"

#include <set>

#include "host/core/Log.h"

namespace Ombrel::CameraUtilities::API::Defaults {

using namespace Host;
using Interfaces::ITemplateCameraHandler;

void DefaultTemplateCameraHandlerContainer::OnCreated() {
  _children = Owner().GetAllBelow<ITemplateCameraHandler>();

  std::set<std::string> names;
  for (auto& handler : _children) names.insert(handler->LayerName());
  // A set holds each name once, so fewer names than handlers means a repeat: HUD, HUD and Menu
  // give 2 < 3. This is only logged, and lookups go on working.
  if (names.size() < _children.size())
    Log::Error("We found duplicated ITemplateCameraHandler in TemplateCameraHandlerContainer");
}

Ref<ITemplateCameraHandler> DefaultTemplateCameraHandlerContainer::GetCameraHandlerByLayerName(
    const std::string& layerName) const {
  // Empty references are passed over, and a name must match exactly, case included.
  for (auto& handler : _children)
    if (handler && handler->LayerName() == layerName) return handler;
  throw InvalidOperationException(Format("The camera handlers have no matching element for \"{0}\"", layerName));
}

}  // namespace Ombrel::CameraUtilities::API::Defaults
