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
  bool isTouched = The<Pointers>().IsHeld();
  if (isTouched) _delay = std::min(_delay, LaterDelay);
  if (isTouched || !IsButtonOffered()) {
    _speech.Cancel();
    _idleTime = {};
    return;
  }
  _idleTime += The<Frames>().Delta();
  if (_idleTime < _delay) return;
  _idleTime = {};
  bool hasWords = _audioClip.IsKeyValid();
  if (!IsQuiet() || (!hasWords && IsAnotherOffered())) return;
  _delay = DelayBetweenTwo;
  if (!hasWords) return Owner().Get<Button>()->Click();
  _speech = CancelSource::LinkedTo({_lifetime});
  PlayUntilDone(_audioService, _audioClip, _speech).Forget();
}

bool ButtonReminder::IsButtonOffered() const {
  auto button = Owner().Get<Button>();
  return button->IsUsable() && button->TargetGraphic()->CatchesPointers();
}

bool ButtonReminder::IsAnotherOffered() const {
  return std::ranges::any_of(The<Scenes>().FindAll<ButtonReminder>(), [this](auto& reminder) {
    return reminder != this && reminder->IsRunning() && reminder->IsButtonOffered();
  });
}

// But for the music.
bool ButtonReminder::IsQuiet() {
  return std::ranges::none_of(The<Scenes>().FindAll<AudioSource>(), [](auto& source) {
    return source->IsPlaying() && source->Group() && source->Group().Name() != "BackgroundMusic";
  });
}

}  // namespace Ombrel::TemplatesBookPlayer
