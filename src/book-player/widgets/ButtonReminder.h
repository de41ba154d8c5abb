#pragma once
#include "app/util/Patience.h"
#include "book-player/util/BookAudio.h"
#include "host/ui/Button.h"

namespace Ombrel::TemplatesBookPlayer {

// Tells an idle child again and again what its button is for, while that can be tapped. A touch silences it. Without a
// clip it presses the button instead, which asks the question again; but not while the button of another reminder can
// be tapped, as the answer then only lacks the check mark.
class ButtonReminder final : public Host::Component, public virtual Host::IPointerDownHandler {
 public:
  static void Describe(Host::Description<ButtonReminder>& d);

  void OnPointerDown(Host::Pointer&) override { _patience = {}; }

 private:
  void OnCreated() override { _patience = _delay; }
  void OnUpdate() override;
  bool IsButtonOffered() const;
  bool IsAnotherOffered() const;

  Host::Injected<ITemplatesAudioService> _audioService;
  ClipReference _audioClip;
  Host::Duration _delay{5};  // until the child has heard this or touched the button
  Shell::Patience _patience;
  Host::CancelSource _speech;
};

}  // namespace Ombrel::TemplatesBookPlayer
