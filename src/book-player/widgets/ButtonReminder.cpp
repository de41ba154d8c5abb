#include "book-player/widgets/ButtonReminder.h"

#include "host/frame/Standstill.h"
#include "host/pointers/Pointers.h"
#include "host/scene/Scenes.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr Duration TimeBetweenTwo{10};

// All reminders share it, so that one speaks at a time.
struct LastReminder final : Facility {
  Duration Began = -TimeBetweenTwo;
};

void ButtonReminder::Describe(Description<ButtonReminder>& d) {
  d.Field("_audioClip", &ButtonReminder::_audioClip)
      .Field("_delay", &ButtonReminder::_delay)
      .Inject(&ButtonReminder::_audioService);
}

void ButtonReminder::OnUpdate() {
  bool isTouched = The<Pointers>().IsHeld();
  auto& last = The<LastReminder>().Began;
  if (isTouched) last = -TimeBetweenTwo;
  if (isTouched || !IsButtonOffered()) {
    _speech.Cancel();
    _idleTime = {};
    return;
  }
  _idleTime += The<Frames>().Delta();
  auto now = The<Standstill>().SceneTime();
  if (_idleTime < _delay || now - last < TimeBetweenTwo) return;
  _idleTime = {};
  if (!IsQuiet()) return;
  last = now;
  _delay = LaterDelay;
  if (!_audioClip.IsKeyValid()) return Owner().Get<Button>()->Click();
  _speech = CancelSource::LinkedTo({_lifetime});
  PlayUntilDone(_audioService, _audioClip, _speech).Forget();
}

bool ButtonReminder::IsButtonOffered() const {
  auto button = Owner().Get<Button>();
  return button->IsUsable() && button->TargetGraphic()->CatchesPointers();
}

// But for the music.
bool ButtonReminder::IsQuiet() {
  return std::ranges::none_of(The<Scenes>().FindAll<AudioSource>(), [](auto& source) {
    return source->IsPlaying() && source->Group() && source->Group().Name() != "BackgroundMusic";
  });
}

}  // namespace Ombrel::TemplatesBookPlayer
