#pragma once
#include "app/cameras/DefaultTemplateCameraHandlerLayerNames.h"
#include "app/cameras/ITemplateCameraUtilitiesProvider.h"

namespace Ombrel::Templates {

// Short names for what every round and widget needs of the camera utilities.
namespace CameraLayers = CameraUtilities::API::Defaults::DefaultTemplateCameraHandlerLayerNames;
using CameraUtilities::API::Enums::PhysicsRaycasterType;
using CameraUtilities::API::Interfaces::ITemplateCameraUtilitiesProvider;

}  // namespace Ombrel::Templates
