#pragma once
#include "host/Host.h"
#include "host/animators/Animator.h"
#include "host/looks/SpriteRenderer.h"

namespace Ombrel::Toadsnack {

// The picture of a prompt word, beside the frog. It is large while its word is said.
class PromptController final : public Host::Component {
 public:
  static void Describe(Host::Description<PromptController>& d);

  void SetImage(Host::Shared<Host::Sprite> picture) { _spriteRenderer->Sprite = std::move(picture); }

  // To be called in pairs. The picture grows, or appears if it was hidden. If pairs overlap, the last one makes it
  // small again.
  void DisplayImage();
  void ResetSize();

  void SetImageInView(bool isInView);  // for the frog's animation
  void HideImage();

  std::string Text, PromptVoAddress;

 private:
  Host::Ref<Host::SpriteRenderer> _spriteRenderer;
  Host::Ref<Host::Animator> _animator;
  bool _isDisplayed = true, _isInView = false;
  int _unresolvedEnlargements = 0;
};

}  // namespace Ombrel::Toadsnack
