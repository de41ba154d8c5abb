/*
 * Runs the clock of a tween and turns its time into a delay, a round and a time in that round,
 * which the subclass shows. `Advance` and `Complete` both move it through `GoTo`, and every ending
 * passes through `Drop`, which clears the callbacks.
 */
#include "host/tweens/RunningTween.h"

#include <algorithm>

#include "host/frame/Frames.h"

namespace Host {

Duration RunningTween::WholeLength() const {
  if (RoundLength() <= 0s) return Delay;
  return Rounds == Endless ? Duration::max() : Delay + Rounds * RoundLength();
}

Task<> RunningTween::Ended() {
  if (!_ended) _ended.emplace();
  return _ended->Task();
}

void RunningTween::Advance(Duration passed) {
  if (HasLostTarget()) return End();
  if (IsPaused || IsHeld) return;
  _time += passed * Speed;
  if (!GoTo(_time) || _isOver) End();
}

void RunningTween::Complete() {
  if (_hasEnded || _isOver) return;
  // `_round` counts from 0, so in its third round an endless tween gets 3 rounds and ends with
  // this one.
  if (Rounds == Endless) Rounds = _round + 1;
  GoTo(WholeLength());
  End();
}

void RunningTween::Kill() {
  if (_hasEnded) return;
  _hasEnded = true;
  if (!HasLostTarget() && !_isOver) OnKilled.RaiseGuarded();
  End();
}

void RunningTween::End() {
  _hasEnded = true;
  // Taken out before `Drop`, so that waiters go on last and no member is needed by then.
  auto ended = std::exchange(_ended, std::nullopt);
  Drop();
  if (ended) ended->Complete();
}

void RunningTween::Drop() {
  // Keeps the tween alive until this is done, even if other references go meanwhile.
  Shared self(this);
  _hasEnded = true;
  Leave();
  for (auto event : {&OnUpdate, &OnComplete, &OnKilled}) event->Clear();
  LetGo();
}

void RunningTween::Reconsider(const std::function<void()>& change) {
  TakeBack();
  change();
  Anticipate();
}

bool RunningTween::GoTo(Duration time) {
  bool isUnderWay = time >= Delay - Frames::Slack, isOver = time >= WholeLength() - Frames::Slack;
  if (_hasEnded || (isOver && _isOver) || (!isUnderWay && !_isUnderWay)) return true;
  if (HasLostTarget()) return false;

  _isUnderWay = isUnderWay;
  _isOver = isOver;
  if (!ShowRound(std::max(time - Delay, Duration()))) return false;
  OnUpdate.RaiseGuarded();
  if (isOver) OnComplete.RaiseGuarded();
  return true;
}

// A round that is left is shown at its end first, so that a long frame skips no step of a sequence.
bool RunningTween::ShowRound(Duration played) {
  auto length = RoundLength();
  if (length <= 0s) return Show(0s);
  auto show = [&](Duration time) { return !_hasEnded && Show(GoesBackAndForth && _round % 2 ? length - time : time); };

  // With rounds of 1s, a jump from 0 to 2.5s shows the ends of rounds 0 and 1, then 0.5s of round
  // 2. At the end the division could give one round too many, so the count decides.
  int round = _isOver ? Rounds - 1 : static_cast<int>(played / length);
  for (; _round < round; ++_round) {
    if (!show(length)) return false;
    if (!GoesBackAndForth) OnRewind();
  }
  _round = round;
  return show(_isOver ? length : played - round * length);
}

void RunningTween::Rewind() {
  _round = 0;
  _isUnderWay = _isOver = false;
  OnRewind();
}

}  // namespace Host
