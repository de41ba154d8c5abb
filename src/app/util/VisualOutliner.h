#pragma once
#include "host/looks/Renderer.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::KeldraCustomShaders {

// Outlines a sprite or a mesh with a slightly larger copy behind it, tinted by the outline's material. That material's
// number "OutlineWidth" is in the target's units. What hangs below the target is copied as it is, so choose a body
// that has no children, and that is drawn in white.
class VisualOutliner final : public Host::Component {
 public:
  static void Describe(Host::Description<VisualOutliner>& d);

  void Show();
  void Hide();
  bool IsShowing() const { return _isShowing; }

 private:
  void OnUpdate() override;
  void CreateOutlineMesh();
  void FollowTarget();
  void GrowBy(float width);

  Host::Ref<Host::SceneObject> _targetMesh;
  Host::Shared<Host::Material> _outlineMaterial;

  bool _isShowing = false;
  Host::Ref<Host::SceneObject> _outlineObject;
  Host::Ref<Host::Renderer> _targetRenderer, _outlineRenderer;
  Host::Vector3 _meshScaleVector{1};
};

}  // namespace Ombrel::Keldra::KeldraCustomShaders
