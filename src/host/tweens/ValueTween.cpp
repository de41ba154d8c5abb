/*
 * Makes the writer on the first write, which is when the start value is read, and keeps it for
 * later parts until the tween is taken back or let go.
 */
#include "host/tweens/ValueTween.h"

namespace Host {

ValueTween::ValueTween(Ref<const Object> target, Duration length, Starter start)
    : _length(length), _start(std::move(start)) {
  Target = std::move(target);
}

void ValueTween::Anticipate() {
  if (WholeLength() > 0s || IsStep || (Target.IsSet() && !Target)) return;
  _hasAnticipated = Write(1);
  if (!_hasAnticipated) End();
}

void ValueTween::TakeBack() {
  if (!std::exchange(_hasAnticipated, false)) return;
  // Part 0 puts the start value back; with the writer dropped, the next write reads the start
  // anew.
  Write(0);
  _write = nullptr;
}

bool ValueTween::Show(Duration time) {
  _hasAnticipated = false;
  if (_length <= 0s) return Write(1);
  auto part = static_cast<float>(time / _length);
  return Write(EaseCurve.IsEmpty() || part >= 1 ? Eased(Ease, part) : EaseCurve.At(part));
}

bool ValueTween::Write(float part) {
  return Guarded([&] {
    if (!_write) _write = std::make_shared<const Writer>(_start(Manner));
    auto write = _write;
    (*write)(part);
  });
}

void ValueTween::LetGo() {
  _start = nullptr;
  _write = nullptr;
}

}  // namespace Host
