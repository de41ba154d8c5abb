#pragma once
#include "host/animators/Animator.h"
#include "host/looks/Renderer.h"
#include "host/pointers/Pointer.h"
#include "word-layouts/core/letters/LetterTeamSplitter.h"

namespace Ombrel::WordLayouts::Widgets::WordLabeler {

// A label that says "consonant" or "vowel".
class CVToken final : public Host::Component {
 public:
  using Listener = Host::Callback<Host::Ref<Host::Pointer>>;
  static void Describe(Host::Description<CVToken>& d);

  SyllableType Type = SyllableType::Consonant;

  Host::Ref<Host::Animator> Anim() const { return _animator; }
  const char* VoiceOver() const;  // the name of its kind

  void PlayGleam(Host::Duration playLength);
  void SetTapped(bool tapped);

  // A token that is switched off ignores all three.
  void AddPointerEnterListener(Listener listener);
  void AddPointerDownListener(Listener listener);
  void RemoveClickListeners();

 private:
  void OnCreated() override;

  Host::Ref<Host::Renderer> _tokenRenderer, _gleamRenderer;
  Host::Ref<Host::Animator> _animator;
};

}  // namespace Ombrel::WordLayouts::Widgets::WordLabeler
