/*
 * Turns pointer and selection events into the look of a control. The handlers record hover, press
 * and selection, then ShowState hands the matching sprite to the target image, while TintOf works
 * out a colour from the same state when a graphic is tinted.
 */
#include "host/ui/Control.h"

#include <algorithm>

#include "host/ui/CanvasGroup.h"
#include "host/ui/Canvases.h"

namespace Host {

void StateSprites::Describe(Description<StateSprites>& d) {
  d.Field("highlighted", &StateSprites::Highlighted)
      .Field("pressed", &StateSprites::Pressed)
      .Field("selected", &StateSprites::Selected)
      .Field("disabled", &StateSprites::Disabled);
}

void Control::Describe(Description<Control>& d) {
  d.Field("interactable", &Control::_isInteractable)
      .Field("target", &Control::_target)
      .Field("sprites", &Control::_sprites)
      .Field("pressedTint", &Control::_pressedTint)
      .Field("disabledTint", &Control::_disabledTint)
      .Method("SetInteractable", &Control::SetInteractable);
}

void Control::SetInteractable(bool isInteractable) {
  _isInteractable = isInteractable;
  ShowState();
}

bool Control::IsUsable() const {
  auto groups = Owner().GetAllAbove<CanvasGroup>();
  // A group that is switched off has no say. A locked group stops presses but does not make the
  // control pale, since TintOf goes by the control's own switch.
  return IsRunning() && _isInteractable && std::none_of(groups.begin(), groups.end(), [](auto& group) {
           return group->IsEnabled() && !group->IsInteractable();
         });
}

Ref<Graphic> Control::TargetGraphic() const { return _target ? _target : Owner().Get<Graphic>(); }

void Control::SetSprites(StateSprites sprites) {
  _sprites = std::move(sprites);
  ShowState();
}

void Control::OnPointerEnter(Pointer&) {
  _isHovered = true;
  ShowState();
}

void Control::OnPointerDown(Pointer& pointer) {
  // The pointer itself is kept, not a flag, because LooksPressed must notice when it starts to
  // drag.
  if (IsUsable()) _press = &pointer;
  ShowState();
}

void Control::OnPointerUp(Pointer&) {
  _press = nullptr;
  ShowState();
}

void Control::OnPointerExit(Pointer&) {
  _isHovered = false;
  ShowState();
}

void Control::OnSelectionChanged(bool isSelected) {
  _isSelected = isSelected;
  ShowState();
}

void Control::OnFieldsSet() {
  // Fields may be set before the control runs; OnEnabled shows the state then.
  if (IsRunning()) ShowState();
}

void Control::OnEnabled() {
  The<Canvases>().CountChange();
  ShowState();
}

void Control::OnDisabled() {
  The<Canvases>().CountChange();
  _press = nullptr;
  // Forgotten here, or the control could come back looking hovered or selected.
  _isHovered = _isSelected = false;
  ShowState();
}

// A press that has become a drag, as of a list around the control, will be no click.
bool Control::LooksPressed() const { return _press && _isHovered && !_press->IsDragging; }

Color Control::TintOf(const Graphic&) const {
  // A sprite for the state replaces the tint, and white leaves its colours as they are.
  if (!_isInteractable) return _sprites.Disabled ? Color::White() : _disabledTint;
  return LooksPressed() && !_sprites.Pressed ? _pressedTint : Color::White();
}

// The first state that holds decides, even if its sprite is missing: a pressed control without a
// pressed sprite gets null, not the selected one. Selected comes before hovered, so a button just
// clicked by mouse shows as selected.
Shared<Sprite> Control::SpriteOfState() const {
  if (!IsRunning()) return nullptr;
  if (!_isInteractable) return _sprites.Disabled;
  if (LooksPressed()) return _sprites.Pressed;
  if (_isSelected) return _sprites.Selected;
  return _isHovered ? _sprites.Highlighted : nullptr;
}

void Control::ShowState() {
  if (auto image = TargetImage()) image->SetStandIn(SpriteOfState());
}

}  // namespace Host
