#pragma once
#include <vector>

#include "host/cameras/Camera.h"
#include "legacy/promises/Promise.h"
#include "legacy/util/scene/TransformTarget.h"
#include "legacy/util/update/IUpdateService.h"

namespace Ombrel {
namespace Keldra::Reading::Utilities {

enum class PreRenderState { ToPreRender, PreRendering, PreRendered };

// An object that is borrowed: stretched to fill the hidden camera's view, until it is put back as it was.
class PreRenderObject {
 public:
  PreRenderObject(Host::Ref<Host::SceneObject> sceneObject, const Host::Camera& camera, Host::Vector3 cameraBounds);

  void Restore() const;
  void FinishPreRendering() const;

  IPromise<> PreRenderedPromise = Host::Make<Promise<>>();
  Utilities::PreRenderState PreRenderState = PreRenderState::ToPreRender;

 private:
  void FitWithinCameraView(const Host::Camera& camera, Host::Vector3 cameraBounds);

  Host::Ref<Host::SceneObject> _sceneObject;
  bool _wasActive;
  Host::Vector3 _position;
  Host::Quaternion _rotation;
  Host::Vector3 _localScale;
};

// Draws objects once into a tiny hidden picture, so that what they need is ready before a game shows them.
// An object is drawn in the next fixed step and put back in the one after, the last queued first.
class PreRenderer final : public Host::Object {
 public:
  static void Describe(Host::Description<PreRenderer>& d);
  PreRenderer();

  IPromise<> PreRender(TransformTarget sceneObject);  // or a component of it
  void Dispose() override;                            // what is still queued is put back, and its promise cancelled

 private:
  void QuickFixedUpdate(float deltaTime);

  Host::Injected<IUpdateService> _updateService;
  std::vector<PreRenderObject> _preRenderObjects;
  Host::Ref<Host::Camera> _camera;
  Host::Vector3 _cameraBounds{0};
};

using IPreRenderer = PreRenderer;

}  // namespace Keldra::Reading::Utilities

using Keldra::Reading::Utilities::IPreRenderer;

}  // namespace Ombrel
