/*
 * Shows cells of a texture sheet by scaling and shifting a renderer's main map. The factory builds
 * a controller and calls Setup, which looks up the objects by path; Run then checks them, reads
 * the layouts and subscribes to the late update. From then on each late update passes through
 * UpdateCells to ShowCell. Setup must have succeeded before Run, and Dispose ends the
 * subscription.
 */
#include "legacy/game-kit/animated-textures/AnimatedTexture.h"

#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/game-kit/ControllerLifetime.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::AnimatedTextures {

constexpr float SteadyChange = 0.2f;  // a number that changes less in a frame has come to rest

void AnimatedTextureMeshData::Describe(Description<AnimatedTextureMeshData>& d) {
  d.Field("MeshPath", &AnimatedTextureMeshData::MeshPath)
      .Field("ChangePath", &AnimatedTextureMeshData::ChangePath)
      .Field("LayoutPath", &AnimatedTextureMeshData::LayoutPath);
}

void AnimatedTextureSetupData::Describe(Description<AnimatedTextureSetupData>& d) {
  d.Field("MeshDatas", &AnimatedTextureSetupData::MeshDatas);
}

void AnimatedTextureView::Describe(Description<AnimatedTextureView>& d) {
  d.Bases<View>()
      .Mark(InjectReference(&AnimatedTextureView::Transform))
      .Mark(InjectReference(&AnimatedTextureView::LifeCycleComponent));
}

// Returns the message for the first part that is missing, or null if the mesh is complete. The
// text ends in a colon and a space because Run appends the mesh's name.
const char* AnimatedTextureController::MeshInfo::MissingPart() const {
  if (!Renderer) return "Failed to Initialize the Renderer reference of: ";
  if (!Controller) return "Failed to Initialize the Controller object of: ";
  if (!Layout) return "Failed to Initialize the locLayout object of: ";
  return nullptr;
}

void AnimatedTextureController::MeshInfo::ReadLayout() {
  auto layout = Layout->LocalScale();
  // Halves round to the even number, so a layout of 4.5 by 2 gives 4 by 2 cells and a scale of
  // 0.25 by 0.5. The lower bound of 1 keeps a scale of 0 from becoming a division by zero.
  Cells = glm::max(Vector2(std::nearbyint(layout.x), std::nearbyint(layout.y)), 1.f);
  Renderer->OwnMaterial()->MainMap().Scale = 1.f / Cells;
}

void AnimatedTextureController::MeshInfo::ShowCell() {
  if (!Controller || !Renderer) return;
  Vector2 value = Controller->LocalScale();
  // Each axis settles by itself. If the column jumps from 0 to 3, it keeps its old cell for that
  // frame; if it is still 3 in the next, the change is 0 and cell 3 counts.
  for (int axis : {0, 1})
    if (std::abs(PreviousFrameValue[axis] - value[axis]) < SteadyChange)
      ProcessedValue[axis] = std::nearbyint(value[axis]);
  PreviousFrameValue = value;

  // The material is touched only when the cell changes. Cells count from 0, so column 3 of 4 gives
  // an offset of 0.75.
  if (ProcessedValue / Cells == Offset) return;
  Offset = ProcessedValue / Cells;
  Renderer->OwnMaterial()->MainMap().Offset = Offset;
}

void AnimatedTextureController::Describe(Description<AnimatedTextureController>& d) {
  d.Bases<Controller>().Mark(
      Injects<&AnimatedTextureController::_logService, &AnimatedTextureController::_updateService>());
}

void AnimatedTextureController::OnReady() {
  // The handler holds the controller, so a caller may drop it right after Run.
  KeepUntilDestroyed(this, *View()->LifeCycleComponent, &AnimatedTextureController::Dispose);
}

void AnimatedTextureController::Setup(const std::optional<AnimatedTextureSetupData>& setupData) {
  auto owner = View()->Transform;
  _isSetUp = owner && setupData;
  if (!_isSetUp)
    return _logService->Fatal(
        "AnimatedTextureOffset cannot be initialized without a valid Transform and SetupData. Exiting.");

  _meshInfos.clear();
  // A path that leads nowhere is not reported here but in Run. The initializers must keep the
  // order in which MeshInfo declares its fields.
  for (auto& mesh : setupData->MeshDatas)
    _meshInfos.push_back({.Name = mesh.MeshPath,
                          .Controller = TransformUtilities::GetChild(owner, mesh.ChangePath),
                          .Layout = TransformUtilities::GetChild(owner, mesh.LayoutPath),
                          .Renderer = TransformUtilities::GetComponentInChild<Renderer>(owner, mesh.MeshPath)});
}

void AnimatedTextureController::Run() {
  if (!_isSetUp) return _logService->Fatal("AnimatedTextureOffset cannot be initialized without SetupData. Exiting.");
  // All meshes are checked before a material is changed, so one incomplete mesh stops the others
  // too. Only the first gap is logged.
  for (auto& mesh : _meshInfos) {
    if (!mesh.MissingPart()) continue;
    _logService->Fatal(mesh.MissingPart() + mesh.Name);
    return _logService->Fatal("AnimatedTextureOffset cannot be initialized without valid children. Exiting.");
  }

  // The layouts come before the subscription, because ShowCell divides by Cells.
  for (auto& mesh : _meshInfos) mesh.ReadLayout();
  if (!_updateService)
    return _logService->Fatal("AnimatedTextureOffset cannot be initialized without an UpdateService. Exiting.");
  _updateService->OnLateUpdate().Add({this, &AnimatedTextureController::UpdateCells});
}

void AnimatedTextureController::Dispose() {
  // The pair of object and method must be the same as in Run for the handler to be found.
  if (_updateService) _updateService->OnLateUpdate().Remove({this, &AnimatedTextureController::UpdateCells});
  _meshInfos.clear();
}

void AnimatedTextureController::UpdateCells(float) {
  for (auto& mesh : _meshInfos) mesh.ShowCell();
}

Shared<AnimatedTextureController> AnimatedTextureFactory::Create(
    Ref<SceneObject> owner, const std::optional<AnimatedTextureSetupData>& setupData) {
  // A controller is returned even if Setup refuses the data; its Run then logs and stops.
  auto controller = Build<IAnimatedTextureController, IAnimatedTextureView>(owner);
  controller->Setup(setupData);
  return controller;
}

}  // namespace Ombrel::Keldra::Reading::AnimatedTextures
