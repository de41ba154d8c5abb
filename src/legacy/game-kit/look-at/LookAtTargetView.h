#pragma once
#include <string>

#include "host/animators/Animator.h"
#include "host/scene/SceneObject.h"
#include "legacy/framework/mvc/EngineLifeCycleComponent.h"
#include "legacy/framework/mvc/View.h"

namespace Ombrel {
namespace Keldra::Reading::LookAt {

// How a kind of character looks at things. The paths begin at the character's root.
struct LookAtViewData {
  static void Describe(Host::Description<LookAtViewData>& d);

  std::string AnimPath, FacePath, FaceAnchor;
  float MaxLocalFaceDistance = 0;   // the face moves no further from its rest,
  float MaxGlobalFaceDistance = 0;  // which it does for a target this far from the anchor
  float BlendTime = 0, DelayTime = 0;
  Host::Vector3 FaceOffset{0};  // part of the format only
};

// The settings that any number of targets share.
struct LookAtTargetModel final : Host::Object {
  explicit LookAtTargetModel(LookAtViewData viewData) : ViewData(std::move(viewData)) {}

  const LookAtViewData ViewData;
};

// Shifts a character's face towards a target, and tells its animator "IsLooking", "LookLeftValue" and "LookUpValue".
class LookAtTargetView final : public BrambletMVC::Core::View<LookAtTargetModel> {
 public:
  static void Describe(Host::Description<LookAtTargetView>& d);

  Host::Ref<Host::SceneObject> TargetTransform;
  Host::Ref<BrambletMVC::Engine::Interfaces::IEngineLifeCycleComponent> EngineLifeCycleComponent;

  void Init(Host::Ref<Host::SceneObject> objectTransform);
  void EnableLookAnimation(bool truth);  // the face stays where it is
  void UpdateFace(float elapsedTime);    // since the target was switched on

 private:
  void SetLookValues(Host::Vector2 direction);

  Host::Ref<Host::SceneObject> _staticFaceAnchor, _faceTransform;
  Host::Ref<Host::Animator> _animator;
  Host::Vector3 _defaultFaceOffSetFromAnchor{0};
  float _currentTime = 0;  // a sum of elapsed times, so it runs ever faster
};

using ILookAtTargetModel = LookAtTargetModel;
using ILookAtTargetView = LookAtTargetView;

}  // namespace Keldra::Reading::LookAt

using Keldra::Reading::LookAt::LookAtTargetModel;
using Keldra::Reading::LookAt::LookAtViewData;

}  // namespace Ombrel
