#include "host/sound/Voice.h"

#include <algorithm>
#include <cmath>

#include "host/frame/Frames.h"
#include "host/sound/Sounds.h"

namespace Host {

Voice::Voice(Shared<AudioClip> clip, Duration from) : _clip(std::move(clip)) { Seek(from); }

void Voice::Seek(Duration time) {
  _time = _timeBefore = std::clamp(time, Duration{}, _clip->Length());
  _take = The<Sounds>().NextTake();
  _stillIn = The<Frames>().Number();
}

void Voice::SetPaused(bool isPaused) {
  if (std::exchange(_isPaused, isPaused) && !isPaused) Seek(_time);
}

void Voice::GiveWay(bool isSpeakerBusy) {
  constexpr Duration FirstSound(0.1), LastWord(0.5), ShortSound(1), Breath(0.2);
  auto left = _clip->Length() - _time;
  bool isEnding = left < LastWord;
  if (isSpeakerBusy) _busyUntil = _time;
  if (!_silentSince) {
    if (isSpeakerBusy && !(isEnding && _time >= FirstSound)) _silentSince = _time;
  } else if (_time - _busyUntil >= Breath && _busyUntil - *_silentSince <= ShortSound && !isEnding) {
    _silentSince.reset();
  }
}

bool Voice::Advance(float pitch) {
  auto& frames = The<Frames>();
  if (_isOver || _isPaused || _stillIn == frames.Number()) return false;
  _timeBefore = _time;
  _time += frames.Delta() * (Speed * pitch);
  if (Loops) _time = Duration(std::fmod(_time.count(), _clip->Length().count()));
  return _isOver = !Loops && _time >= _clip->Length() - Frames::Slack;
}

SoundOrder Voice::Order(double speed, StereoSample gain) const {
  return {_take, _clip->Samples(), _timeBefore, speed * Speed, {gain.Left * Volume, gain.Right * Volume}, Loops};
}

}  // namespace Host
