/*
 * Creates an outline object below the target at the first Show, and fits it to the target then and
 * in each update while it is shown. Hide only deactivates it, so that a later Show can reuse it.
 * FollowTarget takes over the target's look and scale, from which GrowBy works out the rim.
 */
#include "app/util/VisualOutliner.h"

#include <algorithm>

#include "host/looks/Figure.h"
#include "host/looks/MeshRenderer.h"
#include "host/looks/SpriteRenderer.h"

namespace Ombrel::Keldra::KeldraCustomShaders {

using namespace Host;

static const std::string MeshScaleVectorProperty = "MeshScaleVector", WidthProperty = "OutlineWidth";
static constexpr float DefaultWidth = 0.07f;
static constexpr float StepBack = 0.002f;  // enough to be drawn before the target

static Ref<Renderer> BodyOf(const SceneObject& object) {
  if (auto sprite = object.Get<SpriteRenderer>()) return sprite;
  return object.Get<MeshRenderer>();
}

void VisualOutliner::Describe(Description<VisualOutliner>& d) {
  d.Field("_targetMesh", &VisualOutliner::_targetMesh)
      .Field("_outlineMaterial", &VisualOutliner::_outlineMaterial)
      .Method("Show", &VisualOutliner::Show)
      .Method("Hide", &VisualOutliner::Hide);
}

void VisualOutliner::Show() {
  if (std::exchange(_isShowing, true)) return;
  if (_outlineObject)
    _outlineObject->SetActive(true);
  else
    CreateOutlineMesh();
  FollowTarget();
}

void VisualOutliner::Hide() {
  if (std::exchange(_isShowing, false) && _outlineObject) _outlineObject->SetActive(false);
}

void VisualOutliner::OnUpdate() {
  if (_isShowing) FollowTarget();
}

// Not a copy of the whole target: that would also have, and wake, a second one of each of its other components.
void VisualOutliner::CreateOutlineMesh() {
  // Taken before the outline becomes a child of the target, or it could be copied into itself.
  auto children = _targetMesh->Children();
  _outlineObject = SceneObject::Create(_targetMesh->Name() + "(Clone)", _targetMesh);
  _outlineObject->SetLayer(_targetMesh->Layer());
  for (auto& child : children) child->Copy(_outlineObject);

  _targetRenderer = BodyOf(*_targetMesh);
  if (!_targetRenderer) return;
  auto& type = _targetRenderer->Type();
  _outlineRenderer = _outlineObject->Add(type).As<Renderer>();
  type.CopyFields(type.Narrow(*_outlineRenderer), type.Narrow(*_targetRenderer), {});
  // The outline material fills as many slots as the target has, and at least one.
  auto slots = std::max<std::size_t>(_targetRenderer->SharedMaterials().size(), 1);
  _outlineRenderer->SetMaterials(Renderer::Materials(slots, _outlineMaterial));
  if (_targetMesh->GetAbove<Figure>()) --_outlineRenderer->SortingOrder;  // where depth does not count
}

void VisualOutliner::FollowTarget() {
  if (!_outlineRenderer || !_targetRenderer) return;
  if (auto outline = _outlineRenderer.As<SpriteRenderer>()) {
    auto target = _targetRenderer.As<SpriteRenderer>();
    outline->Sprite = target->Sprite;
    outline->Size = target->Size;
    // White leaves the tint to the material, while the target's alpha lets the outline fade with
    // it.
    outline->Color = {1, 1, 1, target->Color.A};
  }

  _meshScaleVector = _targetMesh->Scale();
  for (auto& material : _outlineRenderer->OwnMaterials())
    material->SetVector(MeshScaleVectorProperty, {_meshScaleVector, 0});
  auto material = _outlineRenderer->OwnMaterial();
  GrowBy(material->Has(WidthProperty) ? material->NumberOf(WidthProperty) : DefaultWidth);
}

// About the picture's middle, which need not be its pivot. A stretched target's rim is as wide on all sides.
void VisualOutliner::GrowBy(float width) {
  auto bounds = _outlineRenderer->LocalBounds();
  Vector3 scale = glm::abs(_meshScaleVector), size = bounds.Size * scale, growth(1);
  // The outline inherits the target's scale, so growth is relative. With width 0.1 and scale (3,
  // 2), a picture of 1 x 1 gets a rim of 0.2: growth is 1 + 0.4 / 3 in x and 1 + 0.4 / 2 in y. An
  // axis no thicker than the rim keeps its size, which also avoids a division by zero.
  float rim = width * std::min(scale.x, scale.y);
  for (int axis : {0, 1, 2})
    if (size[axis] > rim) growth[axis] += 2 * rim / size[axis];
  _outlineObject->SetLocalScale(growth);
  // Scaling moves the middle c to c * growth, and this offset brings it back: for c = 0.5 and
  // growth 1.2 it is -0.1.
  _outlineObject->SetLocalPosition(bounds.Center * (1.f - growth) + Vector3(0, 0, StepBack));
}

}  // namespace Ombrel::Keldra::KeldraCustomShaders
