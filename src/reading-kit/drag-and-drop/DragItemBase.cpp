#include "reading-kit/drag-and-drop/DragItemBase.h"

#include "host/tweens/Tweens.h"
#include "reading-kit/drag-and-drop/DragAndDropExceptions.h"

namespace Ombrel::Reading::DragAndDrop {

using namespace Host;

// The scale in the world, by which one can divide: a missing or flat object counts as 1.
static Vector3 ScaleOf(const Ref<SceneObject>& object) {
  Vector3 scale = object ? object->Scale() : Vector3(1);
  return scale.x * scale.y * scale.z != 0 ? scale : Vector3(1);
}

void DragItemBase::Init(Shared<DragItemData> dragItemData, std::string answer) {
  _answerValue = std::move(answer);
  _originParent = Owner().Parent();
  _originPosition = Owner().LocalPosition();
  _dragItemData = dragItemData ? dragItemData : Make<DragItemData>();
  OnInit();
}

void DragItemBase::ParentTo(Ref<SceneObject> newParent) {
  if (newParent) Owner().SetLayerOfTree(newParent->Layer());
  Owner().SetParent(newParent);
}

void DragItemBase::TweenTo(Duration duration, Ref<SceneObject> target, Callback<> onComplete) {
  TweenTo(duration, std::move(target), Vector3(0), std::move(onComplete));
}

void DragItemBase::TweenTo(Duration duration, Ref<SceneObject> target, Vector3 offset, Callback<> onComplete) {
  if (!target) throw DragAndDropNullTweenTargetException(Name());
  Ref<SceneObject> piece = Owner();
  auto read = [=] { return target ? piece->Position() - target->ToWorld(offset) : Vector3(0); };
  auto write = [=](Vector3 wayLeft) {
    if (target) piece->SetPosition(target->ToWorld(offset) + wayLeft);
  };
  _currentMoveTweenInstance =
      Tweens::Change<Vector3>(piece, read, write, Vector3(0), std::max(duration, Duration::zero()))
          .OnComplete(std::move(onComplete));
}

Task<> DragItemBase::Arrival(CancelToken token) const { return _currentMoveTweenInstance.Done(std::move(token)); }

void DragItemBase::TweenScale(Duration duration, float newScale, Callback<> onComplete) {
  Ref<SceneObject> piece = Owner();
  auto unit = [piece, home = _originParent] { return home ? ScaleOf(home) / ScaleOf(piece->Parent()) : Vector3(1); };
  auto read = [=] { return piece->LocalScale() / unit(); };
  auto write = [=](Vector3 scale) { piece->SetLocalScale(scale * unit()); };
  _currentScaleTweenInstance =
      Tweens::Change<Vector3>(piece, read, write, Vector3(newScale), duration).OnComplete(std::move(onComplete));
}

void DragItemBase::KillActiveTweens() {
  std::exchange(_currentMoveTweenInstance, {}).Kill();
  std::exchange(_currentScaleTweenInstance, {}).Kill();
}

void DragItemBase::OnBeginDrag(Pointer& pointer) {
  if (!_interactable || _isDragging) return;
  KillActiveTweens();
  Tell(_onBeginDragCallback, pointer);
  _isDragging = true;
}

void DragItemBase::OnEndDrag(Pointer& pointer) {
  _isDragging = false;
  Tell(_onEndDragCallback, pointer);
}

void DragItemBase::Tell(const Listeners& listeners, Pointer& pointer) {
  if (_interactable) listeners.Raise(this, pointer);
}

void DragItemBase::RequireData(const std::type_info& type) const {
  if (!_dragItemData) throw NullDragItemDataException();
  auto& data = *_dragItemData;
  if (typeid(data) != type) throw DragItemDataTypeMismatchException(typeid(data), type, typeid(*this));
}

}  // namespace Ombrel::Reading::DragAndDrop
