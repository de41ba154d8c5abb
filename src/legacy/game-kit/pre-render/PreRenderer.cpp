/*
 * Stretches borrowed objects over the view of a disabled camera and draws them into a texture of
 * 32 by 32 pixels. PreRender fits an object at once and queues it with a promise. Each fixed step
 * then moves the queue on by one state, draws if an entry is new, and restores and resolves the
 * entries drawn a step earlier. The service listens for fixed steps from PreRender until the queue
 * runs empty or is disposed.
 */
#include "legacy/game-kit/pre-render/PreRenderer.h"

#include "host/drawing/Stage.h"
#include "host/looks/MeshRenderer.h"
#include "host/looks/SpriteRenderer.h"
#include "host/ui/Graphic.h"
#include "legacy/framework/ioc/Attributes.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Utilities {

static bool IsEmpty(const Bounds& bounds) { return bounds.Size == Vector3(0); }

// Grows the bounds by the pictures on and below an object. Nothing below a part of a canvas counts.
static Bounds GetBounds(const SceneObject& object, Bounds bounds = {}) {
  Ref<Renderer> renderer = object.Get<MeshRenderer>();
  if (!renderer) renderer = object.Get<SpriteRenderer>();
  // The first real bounds replace the empty ones, since a union with those would take in a point
  // where nothing is drawn.
  if (auto own = renderer ? renderer->WorldBounds() : Bounds(); !IsEmpty(own))
    bounds = IsEmpty(bounds) ? own : bounds.With(own);

  if (object.Get<Graphic>()) return bounds;
  for (auto& child : object.Children())
    if (child->IsActive()) bounds = GetBounds(*child, bounds);
  return bounds;
}

// The state is recorded before the fitting changes it. An object that is queued twice is therefore
// recorded the second time as already stretched.
PreRenderObject::PreRenderObject(Ref<SceneObject> sceneObject, const Camera& camera, Vector3 cameraBounds)
    : _sceneObject(sceneObject),
      _wasActive(sceneObject->IsActive()),
      _position(sceneObject->Position()),
      _rotation(sceneObject->Rotation()),
      _localScale(sceneObject->LocalScale()) {
  FitWithinCameraView(camera, cameraBounds);
}

void PreRenderObject::FitWithinCameraView(const Camera& camera, Vector3 cameraBounds) {
  auto& object = *_sceneObject;
  object.SetActive(true);
  object.SetLocalScale(Vector3(1));
  auto natural = GetBounds(object);
  // Measured at scale 1, the size divides straight into the scale: a unit box in a view of 8 by 8
  // by 7 gets (8, 8, 7). The lower limit of 0.001 keeps a flat picture from dividing by zero.
  object.SetLocalScale(IsEmpty(natural) ? Vector3(0.1f) : cameraBounds / glm::max(natural.Size, 0.001f));

  // Scaling also moves a picture that lies off the object's origin, so it is measured again. The
  // object is then placed by the centre of its picture, with the front on the near plane.
  auto stretched = GetBounds(object);
  auto center = camera.Owner().Position() + Vector3(0, 0, camera.Lens.Near + stretched.Extents().z);
  object.SetPosition(center - (stretched.Center - object.Position()));
}

void PreRenderObject::Restore() const {
  if (!_sceneObject) return;
  _sceneObject->SetActive(_wasActive);
  _sceneObject->SetPosition(_position);
  _sceneObject->SetRotation(_rotation);
  _sceneObject->SetLocalScale(_localScale);
}

void PreRenderObject::FinishPreRendering() const {
  // The object is put back first, so that handlers find it as it was and may queue it again. A
  // destroyed object has nothing to restore, but its promise still resolves.
  Restore();
  PreRenderedPromise->Resolve();
}

void PreRenderer::Describe(Description<PreRenderer>& d) { d.Mark(Injects<&PreRenderer::_updateService>()); }

PreRenderer::PreRenderer() : _camera(SceneObject::Create("PreRenderer")->Add<Camera>()) {
  _camera->SetEnabled(false);
  _camera->Lens = {.IsOrthographic = true, .HalfHeight = 4, .Near = 1, .Far = 10};
  _camera->Background = {0, 0, 0, 0};
  _camera->Target = Make<Texture>(Bitmap({32, 32}));
  // The square picture makes the view 8 by 8. The corners lie at depths 2 and 9, so the depth to
  // fill is 7, and from the near plane at 1 it ends at 8, before the far plane.
  _cameraBounds = _camera->ViewportToWorld({1, 1, _camera->Lens.Far - 1}) -
                  _camera->ViewportToWorld({0, 0, _camera->Lens.Near + 1});
}

IPromise<> PreRenderer::PreRender(TransformTarget sceneObject) {
  _updateService->OnFixedUpdate().Add({this, &PreRenderer::QuickFixedUpdate});
  PreRenderObject borrowed(sceneObject.Object(), *_camera, _cameraBounds);
  // The queue holds a copy, which shares its promise with the one returned here.
  _preRenderObjects.push_back(borrowed);
  return borrowed.PreRenderedPromise;
}

void PreRenderer::QuickFixedUpdate(float) {
  using enum PreRenderState;
  bool isDrawDue = false;
  for (auto& each : _preRenderObjects) {
    isDrawDue |= each.PreRenderState == ToPreRender;
    each.PreRenderState = each.PreRenderState == ToPreRender ? PreRendering : PreRendered;
  }
  if (isDrawDue && _camera) The<Stage>().Render(*_camera);

  // A handler may queue another object, or dispose the queue.
  for (auto i = std::ssize(_preRenderObjects) - 1; i >= 0; --i) {
    // Going backwards lets the earliest record of an object have the last word, as later ones may
    // hold its stretched state.
    if (i >= std::ssize(_preRenderObjects) || _preRenderObjects[i].PreRenderState != PreRendered) continue;
    auto drawn = _preRenderObjects[i];
    _preRenderObjects.erase(_preRenderObjects.begin() + i);
    // Listening stops before the handlers run, so that one which queues another object starts it
    // again for good.
    if (_preRenderObjects.empty()) _updateService->OnFixedUpdate().Remove({this, &PreRenderer::QuickFixedUpdate});
    drawn.FinishPreRendering();
  }
}

void PreRenderer::Dispose() {
  if (_updateService) _updateService->OnFixedUpdate().Remove({this, &PreRenderer::QuickFixedUpdate});
  if (auto camera = std::exchange(_camera, nullptr)) camera->Owner().Destroy();
  auto queued = std::exchange(_preRenderObjects, {});
  // All objects are back in place before the first promise fails and its handlers run.
  for (auto each = queued.rbegin(); each != queued.rend(); ++each) each->Restore();
  for (auto& each : queued) each.PreRenderedPromise->Fail(PromiseCanceledException());
}

}  // namespace Ombrel::Keldra::Reading::Utilities
