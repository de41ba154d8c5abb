/*
 * Carries pointer events from a scene object's component through the view to the controller's
 * listeners. The component fills one reused args object, the view takes the frozen axes out of its
 * movement and sets the pressed look, and the controller raises it again as sender. While the view
 * is disabled, nothing gets past it.
 */
#include "legacy/game-kit/touch/Draggable.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Ui::Draggables {

namespace {

struct DefaultSetup : Facility {
  DraggableModel::SetupData Data;
};

}  // namespace

DraggableModel::SetupData& DraggableModel::SetupData::DefaultData() { return The<DefaultSetup>().Data; }

void DraggableSceneComponent::Raise(Type type, Pointer& pointer) {
  auto& args = *_draggableEventArgsFlyweight;
  args.DragType = type;
  // The view later changes this value in the args, not the pointer's own movement.
  args.DragDelta = pointer.Movement;
  args.DragPosition = pointer.Position;
  args.PointerData = &pointer;
  DraggableEvent.Raise(this, &args);
}

Vector2 DraggableView::FreezeAxes(Vector2 source, DraggableAxisFreeze flags) {
  using enum DraggableAxisFreeze;
  // With movement (5, 3), X gives (0, 3) and X|Y gives (0, 0), but None|X gives (5, 3).
  if (HasFlag(flags, None)) return source;
  return {HasFlag(flags, X) ? 0 : source.x, HasFlag(flags, Y) ? 0 : source.y};
}

void DraggableView::OnReady() {
  TouchView::OnReady();
  Relay()->DraggableEvent.Add({this, &DraggableView::OnDraggableEvent});
}

void DraggableView::Dispose() {
  TouchView::Dispose();
  Dragged.Clear();
}

void DraggableView::OnDraggableEvent(Ref<Object>, Shared<DraggableEventArgs> args) {
  using enum DraggableEventArgs::EventType;
  if (!IsEnabled()) return;
  // The model is read at each event, so a changed freeze counts from the next one. DragPosition
  // keeps both axes.
  args->DragDelta = FreezeAxes(args->DragDelta, Model()->Data.FreezeAxes);
  // clang-format off
  switch (args->DragType) {
    case Begin: case Down: case Drag: SetPressed(true); break;
    case End: case Up: SetPressed(false); break;
    // Crossing the object's edge leaves the look as it is, but listeners are still told.
    case Enter: case Exit: break;
    default: throw OutOfRangeException(Format("{0} is no drag type", NameOf(args->DragType)));
  }
  // clang-format on
  Dragged.Raise(this, args);
}

void DraggableController::OnReady() {
  TouchController::OnReady();
  View()->Dragged.Add({this, &DraggableController::OnDragged});
}

void DraggableController::Dispose() {
  Dragged.Clear();
  TouchController::Dispose();
}

Shared<DraggableController> DraggableFactory::CreateDefault(Ref<SceneObject> sceneObject) {
  // Copies the defaults into a new model, so freezing axes on one draggable leaves the others
  // alone.
  return Create(sceneObject, Make<DraggableModel>(DraggableModel::SetupData::DefaultData()));
}

Shared<DraggableController> DraggableFactory::Create(Ref<SceneObject> sceneObject, Shared<DraggableModel> model) {
  return Build<IDraggableController, IDraggableView>(sceneObject, model);
}

}  // namespace Ombrel::Keldra::Reading::Ui::Draggables
