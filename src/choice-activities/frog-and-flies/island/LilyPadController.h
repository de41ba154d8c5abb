/*
 * Puts a picture on a pad and opens or closes it through two animator triggers. Each call clears
 * the opposite trigger before it sets its own, so if both come before the animator has reacted,
 * the later one holds.
 */
#pragma once
#include "host/Host.h"
#include "host/animators/Animator.h"
#include "host/looks/SpriteRenderer.h"

namespace Ombrel::Toadsnack {

// A water lily that opens to show a word's picture.
class LilyPadController final : public Host::Component {
 public:
  static void Describe(Host::Description<LilyPadController>& d) {
    d.Field("_spriteRenderer", &LilyPadController::_spriteRenderer).Field("_animator", &LilyPadController::_animator);
  }

  void SetImage(Host::Shared<Host::Sprite> picture) { _spriteRenderer->Sprite = std::move(picture); }

  void OpenPad() {
    _animator->ResetTrigger("Close");
    _animator->SetTrigger("Open");
  }
  void ClosePad() {
    _animator->ResetTrigger("Open");
    _animator->SetTrigger("Close");
  }

 private:
  Host::Ref<Host::SpriteRenderer> _spriteRenderer;
  Host::Ref<Host::Animator> _animator;
};

}  // namespace Ombrel::Toadsnack
