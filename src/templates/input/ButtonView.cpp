/*
 * Wraps a UI button: Init links its clicks to OnClick, which animates the button and then tells
 * the listeners of OnSubmit.
 */
#include "templates/input/ButtonView.h"

#include "host/animators/Animator.h"
#include "host/tweens/Tweens.h"
#include "host/ui/Button.h"
#include "host/ui/Graphic.h"

namespace Ombrel::Templates {
using namespace Host;

void ButtonView::Describe(Description<ButtonView>& d) {
  d.Field("_button", &ButtonView::_button)
      .Field("_animator", &ButtonView::_animator)
      .Method("Toggle", &ButtonView::Toggle)
      .Method("ToggleVisibility", &ButtonView::ToggleVisibility)
      .Method("BlockEvent", &ButtonView::BlockEvent)
      .Method("Bounce", &ButtonView::Bounce);
}

void ButtonView::Init() { _button->Clicked.Add({this, &ButtonView::OnClick}); }

void ButtonView::Toggle(bool active) {
  // Both are needed: the first stops clicks, the second lets pointers through to what lies behind.
  _button->SetInteractable(active);
  _button->TargetGraphic()->SetCatchesPointers(active);
}

void ButtonView::ToggleVisibility(bool active) { _button->Owner().SetActive(active); }

// Unlike Toggle, a blocked button still catches pointers, so a tap on it doesn't reach the play
// area.
void ButtonView::BlockEvent(bool block) { _button->SetInteractable(!block); }

void ButtonView::Bounce() { _animator->Play("Bounce"); }

void ButtonView::OnClick() {
  // Jumps to half size and springs back to full size in half a second. Listeners are told at once,
  // without waiting for that.
  _button->Owner().SetLocalScale(Vector3(0.5f));
  Tweens::Scale(_button->Owner(), 1, 0.5s).With(Ease::OutBack);
  _onClickButtonEvent.Raise(this, _cachedEventArgs);
}

}  // namespace Ombrel::Templates
