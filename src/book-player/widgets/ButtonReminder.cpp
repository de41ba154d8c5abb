/*
 * Checks on each update whether its button is on offer, and after enough idle time either speaks
 * the reminder or clicks the button.
 */
#include "book-player/widgets/ButtonReminder.h"

#include "host/pointers/Pointers.h"
#include "host/scene/Scenes.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void ButtonReminder::Describe(Description<ButtonReminder>& d) {
  d.Field("_audioClip", &ButtonReminder::_audioClip)
      .Field("_delay", &ButtonReminder::_delay)
      .Inject(&ButtonReminder::_audioService);
}

void ButtonReminder::OnUpdate() {
  const bool hasWords = _audioClip.IsKeyValid();
  const bool isOffered = IsButtonOffered();
  // Cancelling ends PlayUntilDone normally, so cutting the words short raises no error.
  if (!isOffered || The<Pointers>().IsTouched()) _speech.Cancel();
  if (!_patience.IsOver(/*mayAsk=*/isOffered && (hasWords || !IsAnotherOffered()))) return;
  if (!hasWords) return Owner().Get<Button>()->Click();
  // Linked to the component's lifetime, so the words do not outlast it.
  _speech = CancelSource::LinkedTo({_lifetime});
  PlayUntilDone(_audioService, _audioClip, _speech).Forget();
}

bool ButtonReminder::IsButtonOffered() const {
  auto button = Owner().Get<Button>();
  return button->IsUsable() && button->TargetGraphic()->CatchesPointers();
}

bool ButtonReminder::IsAnotherOffered() const {
  // Leaves itself out and counts only running reminders, so one that is switched off holds nobody
  // back.
  return std::ranges::any_of(The<Scenes>().FindAll<ButtonReminder>(), [this](auto& reminder) {
    return reminder != this && reminder->IsRunning() && reminder->IsButtonOffered();
  });
}

}  // namespace Ombrel::TemplatesBookPlayer
