/*
 * Turns pointer events on a scene object into button events. The component fills its one args
 * object and raises it, the view drops it while disabled or else updates the pressed look and
 * sorts it by kind, and the controller raises it again with itself as sender. The factory builds
 * the parts around a model.
 */
#include "legacy/game-kit/touch/Clickable.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Ui::Clickables {

namespace {

struct DefaultSetup : Facility {
  ClickableModel::SetupData Data;
};

}  // namespace

// Changes made through this reference reach the clickables that CreateDefault makes afterwards,
// not those already made.
ClickableModel::SetupData& ClickableModel::SetupData::DefaultData() { return The<DefaultSetup>().Data; }

void ClickableSceneComponent::Raise(ClickableEventArgs::EventType type, Pointer& pointer) {
  _clickableEventArgsFlyweight->ClickType = type;
  _clickableEventArgsFlyweight->PointerData = &pointer;
  ClickableEvent.Raise(this, _clickableEventArgsFlyweight);
}

void ClickableView::OnReady() {
  TouchView::OnReady();
  Relay()->ClickableEvent.Add({this, &ClickableView::OnClickableEvent});
}

void ClickableView::Dispose() {
  TouchView::Dispose();
  // Lists addresses, because a list of the events themselves would hold copies and clear only
  // those.
  for (auto event : {&ButtonDown, &ButtonUp, &ButtonClicked}) event->Clear();
}

void ClickableView::OnClickableEvent(Ref<Object>, Shared<ClickableEventArgs> args) {
  using enum ClickableEventArgs::EventType;
  if (!IsEnabled()) return;
  // Comes before the raise, so listeners find the look up to date. A tap gives true, then false
  // for both up and click.
  SetPressed(args->ClickType == Down);
  // clang-format off
  switch (args->ClickType) {
    case Click: return ButtonClicked.Raise(this, args);
    case Down: return ButtonDown.Raise(this, args);
    case Up: return ButtonUp.Raise(this, args);
  }
  // clang-format on
  throw OutOfRangeException(Format("{0} is no click type", NameOf(args->ClickType)));
}

void ClickableController::OnReady() {
  TouchController::OnReady();
  View()->ButtonDown.Add({this, &ClickableController::OnButtonDown});
  View()->ButtonUp.Add({this, &ClickableController::OnButtonUp});
  View()->ButtonClicked.Add({this, &ClickableController::OnButtonClicked});
}

void ClickableController::Dispose() {
  for (auto event : {&ButtonDown, &ButtonUp, &ButtonClicked}) event->Clear();
  TouchController::Dispose();
}

Shared<ClickableController> ClickableFactory::CreateDefault(Ref<SceneObject> sceneObject) {
  return Create(sceneObject, Make<ClickableModel>(ClickableModel::SetupData::DefaultData()));
}

// The model is handed on as it is, so a caller who passes one model twice shares its set-up.
Shared<ClickableController> ClickableFactory::Create(Ref<SceneObject> sceneObject, Shared<ClickableModel> model) {
  return Build<IClickableController, IClickableView>(sceneObject, model);
}

}  // namespace Ombrel::Keldra::Reading::Ui::Clickables
