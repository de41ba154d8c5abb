#pragma once
#include "app/util/Patience.h"
#include "book-player/util/BookAudio.h"
#include "host/ui/Button.h"

namespace Ombrel::TemplatesBookPlayer {

// Says what its button is for, again and again while an idle child can tap that. A touch silences it. Without words it
// presses the button, unless another one waits for the child: a question is not asked again once its answer only lacks
// the check mark.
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
