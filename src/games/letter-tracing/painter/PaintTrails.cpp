#include "games/letter-tracing/painter/PaintTrails.h"

#include "host/looks/MeshRenderer.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

void PaintTrails::Start(Trail trail, Vector2 position, float width) {
  _trailRendererExists = true;
  _activeTrails.push_back(trail);
  trail->Owner().SetPosition({position, 0});
  trail->IsEmitting = true;
  trail->StartWidth = trail->EndWidth = width;
}

void PaintTrails::MoveNewestToward(Vector2 goal, float partOfTheWay) {
  if (auto trail = Newest())
    trail->Owner().SetPosition(Lerp(trail->Owner().Position(), Vector3(goal, 0), partOfTheWay));
}

void PaintTrails::ToggleLineEmit(bool toggle) {
  if (auto trail = Newest()) trail->IsEmitting = toggle;
}

void PaintTrails::BakeNewest() {
  if (auto trail = Newest()) ConvertTrailToMesh(trail);
}

// The ribbon's points are in the world, so its mesh begins at the origin.
void PaintTrails::ConvertTrailToMesh(Trail theTrailRenderer) {
  _trailRendererExists = false;
  auto& trail = theTrailRenderer->Owner();
  auto mesh = theTrailRenderer->Bake();
  mesh->SetName(trail.Name() + "Mesh");

  auto baked = SceneObject::Create(trail.Name() + "SceneObject");
  auto renderer = baked->Add<MeshRenderer>();
  renderer->SetMesh(mesh);
  renderer->SetMaterials(theTrailRenderer->SharedMaterials());
  baked->SetParent(trail.Parent(), Keep::WorldPose);
  baked->SetLocalPosition({Vector2(baked->LocalPosition()), 0});

  trail.SetActive(false);
  _trailMeshSceneObjects.push_back(baked);
}

void PaintTrails::CleanupTrailMesh() {
  for (auto& trail : std::exchange(_activeTrails, {}))
    if (trail) trail->Owner().Destroy();
  for (auto& baked : std::exchange(_trailMeshSceneObjects, {}))
    if (baked) baked->Destroy();
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
