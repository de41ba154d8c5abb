/*
 * Turns a layer name into its handler and acts on that handler's root or camera. Arguments are
 * checked before anything is changed, and the errors from these checks carry the name of the
 * public method that was called. Methods that need only the handler go through HandlerFor, while
 * converting an object uses the name directly as a render layer.
 */
#include "app/cameras/TemplateCameraUtilitiesProvider.h"

#include "app/cameras/TemplateCameraUtilityExceptions.h"
#include "app/util/TransformExtensions.h"
#include "host/core/Log.h"
#include "host/physics/ColliderRaycaster.h"
#include "host/physics/ColliderRaycaster2D.h"

namespace Ombrel::CameraUtilities {

using namespace Host;
using namespace Exceptions;
using API::Enums::PhysicsRaycasterType;

static void RequireName(const std::string& layerName, std::string_view functionName) {
  if (layerName.empty()) throw TemplateCameraUtilityCameraLayerNullorEmptyException(functionName);
}

static void RequireNameAndTarget(const std::string& layerName, const Ref<SceneObject>& target,
                                 std::string_view functionName) {
  // The name is tested first, so a call with neither name nor target reports the name.
  RequireName(layerName, functionName);
  if (!target) throw TemplateCameraUtilityTargetSceneObjectTransformNullException(functionName);
}

void TemplateCameraUtilitiesProvider::RegisterCameraUtilities(Ref<HandlerContainer> templateCameraHandlerContainer) {
  _templateCameraHandlerContainer = std::move(templateCameraHandlerContainer);
}

Ref<SceneObject> TemplateCameraUtilitiesProvider::GetRootParentTransformForCameraLayer(const std::string& layerName) {
  return HandlerFor(layerName, "GetRootParentTransformForCameraLayer")->Parent();
}

Ref<Camera> TemplateCameraUtilitiesProvider::GetStackOverlayCameraForCameraLayer(const std::string& layerName) {
  return HandlerFor(layerName, "GetStackOverlayCameraForCameraLayer")->Camera();
}

void TemplateCameraUtilitiesProvider::AddSceneObjectToRootParentTransformForCameraLayer(const std::string& layerName,
                                                                                        Ref<SceneObject> targetChild) {
  RequireNameAndTarget(layerName, targetChild, AddSceneObjectTransformToRootParentMethodName);
  // The lookup finishes before SetParent is entered, so a name without a handler leaves the child
  // where it was.
  targetChild->SetParent(_templateCameraHandlerContainer->GetCameraHandlerByLayerName(layerName)->Parent());
  ConvertSceneObjectToCameraLayer(layerName, targetChild);
}

void TemplateCameraUtilitiesProvider::ConvertSceneObjectToCameraLayer(const std::string& layerName,
                                                                      Ref<SceneObject> targetChild) {
  RequireNameAndTarget(layerName, targetChild, ConvertSceneObjectToCameraLayerMethodName);
  // The container is not consulted, so this also works before one has been registered.
  KeldraUtilities::TransformExtensions::SetLayersRecursively(targetChild, layerName);
}

void TemplateCameraUtilitiesProvider::AddPhysicsRaycasterToCameraByLayer(const std::string& layerName,
                                                                         PhysicsRaycasterType physicsRaycasterType) {
  auto camera = HandlerFor(layerName, "AddPhysicsRaycasterToCameraByLayer")->Camera();
  // A handler without a camera is no error here: the call does nothing.
  if (!camera) return;
  // GetOrAdd makes repeated calls harmless. The two types are separate components, so one camera
  // can carry both.
  if (physicsRaycasterType == PhysicsRaycasterType::Raycaster3D) camera->Owner().GetOrAdd<ColliderRaycaster>();
  if (physicsRaycasterType == PhysicsRaycasterType::Raycaster2D) camera->Owner().GetOrAdd<ColliderRaycaster2D>();
}

void TemplateCameraUtilitiesProvider::RemoveAllPhysicsRaycastersFromCameraByLayer(const std::string& layerName) {
  auto camera = HandlerFor(layerName, "RemoveAllPhysicsRaycastersFromCameraByLayer")->Camera();
  if (!camera) return;
  // Takes whatever the host lists as a Raycaster on the camera's object, not just what was added
  // through this class.
  auto raycasters = camera->Owner().GetAll<Raycaster>();
  // Goes from the last listed to the first, over a list gathered before the first one is
  // destroyed.
  for (auto each = raycasters.rbegin(); each != raycasters.rend(); ++each) (*each)->DestroyNow();
}

Ref<API::Interfaces::ITemplateCameraHandler> TemplateCameraUtilitiesProvider::HandlerFor(
    const std::string& layerName, std::string_view functionName) const {
  // Stays outside the try block, so that an empty name keeps its own exception type and is not
  // reported as an invalid layer.
  RequireName(layerName, functionName);
  try {
    return _templateCameraHandlerContainer->GetCameraHandlerByLayerName(layerName);
  } catch (...) {
    // The exception thrown next does not carry the cause, so the cause is logged first. Whatever
    // the container throws ends up as the same type for the caller.
    Log::Exception(Error::Current());
    throw TemplateCameraUtilityCameraLayerInvalidException(layerName, functionName);
  }
}

}  // namespace Ombrel::CameraUtilities
