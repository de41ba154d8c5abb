#pragma once
#include "app/cameras/OverscanOrthographicCamera.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::CameraUtilities {

struct MimicMayaCameraAnimationAddOnMissingScaledObjectException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "MimicMayaCameraAnimationAddOn: Scaled Object is missing or not assigned! Check your camera setup!";
  MimicMayaCameraAnimationAddOnMissingScaledObjectException() : Exception(ExceptionMessage) {}
};

struct MimicMayaCameraAnimationAddOnMissingSceneTranslationNodeException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "MimicMayaCameraAnimationAddOn: Scene Translation Node is missing or not assigned! Check your camera setup!";
  MimicMayaCameraAnimationAddOnMissingSceneTranslationNodeException() : Exception(ExceptionMessage) {}
};

// Plays a camera move that was animated as two objects: the vertical scale of one is the framing, the position of
// the other the pan. From its start on, every update of the overscan camera beside it follows them.
class MimicMayaCameraAnimationAddOn final : public Host::Component {
 public:
  static void Describe(Host::Description<MimicMayaCameraAnimationAddOn>& d);

  void UpdateMayaScaledObjectForVirtualCamera(Host::Ref<Host::VirtualCamera> virtualCamera, float cameraSize);
  void UpdateMayaScaledObjectForRegularCamera(Host::Ref<Host::Camera> regularCamera, float cameraSize);

 private:
  void OnCreated() override;
  void OnStart() override;
  void Follow(Host::SceneObject& cameraObject, Host::Lens& lens, float cameraSize) const;

  Host::Ref<Host::SceneObject> _scaleObject, _sceneTranslationNode;
  int _overscanTarget = 720;  // the scale that leaves the size as it is: half the height of a 2560 x 1440 reference
  Host::Ref<OverscanOrthographicCamera> _overscanOrthographicCamera;
};

}  // namespace Ombrel::CameraUtilities
