/*
 * Lays steps end to end on one time line and shows a moment by giving the steps the time since
 * their own starts. `Then`, `Wait` and `Call` change the one running sequence in place and return
 * a handle to it, not a new sequence. A pause is no step, only added length.
 */
#include "host/tweens/TweenSequence.h"

#include <algorithm>
#include <vector>

#include "host/tweens/ValueTween.h"

namespace Host {

class TweenSequence::Steps final : public RunningTween {
 public:
  void Add(Shared<RunningTween> step) {
    if (!step || !step->IsActive()) return;
    if (!IsActive()) return step->Kill();
    if (step->WholeLength() == Duration::max()) throw ArgumentException("An endless tween can't be a step");
    step->Reconsider([&] { step->IsStep = true; });
    // The old length is the start: after a step of 0.2 s and a wait of 1 s, the next starts at 1.2
    // s.
    auto start = std::exchange(_length, _length + step->WholeLength());
    _steps.push_back({start, std::move(step)});
  }
  void Lengthen(Duration time) { _length += std::max(time, Duration()); }

 private:
  struct Step {
    Duration Start;
    Shared<RunningTween> Tween;
  };

  Duration RoundLength() const override { return _length; }

  // By index and with a copy of the step: its callbacks may end the sequence.
  bool Show(Duration time) override {
    bool isBackwards = time < std::exchange(_shownTime, time);
    for (std::size_t i = 0; i < _steps.size(); ++i) {
      // When time runs back the last step comes first, so that of two steps on one property the
      // earlier writes last.
      auto step = _steps[isBackwards ? _steps.size() - 1 - i : i];
      if (!step.Tween->GoTo(time - step.Start)) return false;
    }
    return true;
  }

  void OnRewind() override {
    _shownTime = {};
    for (auto& step : _steps) step.Tween->Rewind();
  }

  void LetGo() override {
    for (auto& step : std::exchange(_steps, {})) step.Tween->End();
  }

  std::vector<Step> _steps;
  Duration _length{}, _shownTime{};
};

TweenSequence::TweenSequence() : Tween(Make<Steps>()) {}

TweenSequence::Steps& TweenSequence::Content() const { return static_cast<Steps&>(*_running); }

TweenSequence TweenSequence::Then(const Tween& step) const {
  Content().Add(step._running);
  return *this;
}

TweenSequence TweenSequence::Wait(Duration time) const {
  Content().Lengthen(time);
  return *this;
}

TweenSequence TweenSequence::Call(Callback<> call) const {
  // An empty sequence has a round of no length, and its completion makes the call.
  auto moment = Make<Steps>();
  moment->OnComplete.Add(std::move(call));
  Content().Add(moment);
  return *this;
}

}  // namespace Host
