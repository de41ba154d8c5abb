/*
 * Adds up the time of the frames in which nobody touches or speaks, and starts again from zero at
 * an interruption.
 */
#include "app/util/Patience.h"

#include <algorithm>

#include "host/pointers/Pointers.h"
#include "host/sound/Sounds.h"

namespace Ombrel::Shell {

using namespace Host;

bool Patience::IsOver(bool mayAsk) {
  const bool isTouched = The<Pointers>().IsTouched();
  // The minimum keeps a shorter first wait, such as 2 s, from being lengthened by a touch.
  if (isTouched) _length = std::min(_length, AfterTouch);
  const bool isIdle = mayAsk && !isTouched && !The<Sounds>().IsAnyoneSpeaking();
  _idle = isIdle ? _idle + The<Frames>().Delta() : 0s;
  if (_idle < _length) return false;
  _idle = 0s;
  _length = AfterAsking;
  return true;
}

FrameWait Patience::End(CancelToken token) {
  return Until([this] { return IsOver(); }, std::move(token));
}

}  // namespace Ombrel::Shell
