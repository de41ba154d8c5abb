/*
 * Defines the errors of the camera utilities, each of which builds its message from a fixed
 * pattern and the name of the method that was called. They share only the host's exception base,
 * so a caller can tell them apart by type.
 */
#pragma once
#include <string_view>

#include "host/core/Errors.h"
#include "host/core/Text.h"

namespace Ombrel::CameraUtilities::Exceptions {

struct TemplateCameraUtilityCameraLayerNullorEmptyException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "Template Camera Utility: detected Null or empty camera layer name in function {0}";
  explicit TemplateCameraUtilityCameraLayerNullorEmptyException(std::string_view functionName)
      : Exception(Host::Format(ExceptionMessage, functionName)) {}
};

struct TemplateCameraUtilityCameraLayerInvalidException : Host::Exception {
  // The layer name comes first here and the function second, unlike in the other two patterns,
  // where {0} is the function. The constructor passes them in that order.
  static constexpr auto ExceptionMessage =
      "Template Camera Utility: detected an invalid camera layer name ({0}) in function {1}";
  TemplateCameraUtilityCameraLayerInvalidException(std::string_view layerName, std::string_view functionName)
      : Exception(Host::Format(ExceptionMessage, layerName, functionName)) {}
};

struct TemplateCameraUtilityTargetSceneObjectTransformNullException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "Template Camera Utility: detected Null or empty target child SceneObject/Transform in method named {0}";
  explicit TemplateCameraUtilityTargetSceneObjectTransformNullException(std::string_view methodName)
      : Exception(Host::Format(ExceptionMessage, methodName)) {}
};

}  // namespace Ombrel::CameraUtilities::Exceptions
