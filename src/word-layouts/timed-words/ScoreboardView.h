#pragma once
#include "presentation/themes/toy-vehicle/ZoomcartDirector.h"

namespace Ombrel::WordLayouts::Widgets::TimedWordID {

struct Scoreboard {
  void Reset() { *this = {}; }

  int CorrectCount = 0, IncorrectCount = 0;
  int Index = 0;  // of the next light
};

// Counts the taps, and shows them on the toy's lights.
class ScoreboardView final : public Host::Component {
 public:
  Host::Task<> Init(Host::Ref<ReadingZoomcartTheme::ZoomcartDirector> toy) {
    _toy = toy;
    co_await _toy->ActivateSequence("InitLights_5");
    co_await ToggleLightsOff();
  }

  void ToggleLight(int index, bool isCorrect) {
    _toy->ToggleLight(index, isCorrect).Forget();
    ++(isCorrect ? Scoreboard.CorrectCount : Scoreboard.IncorrectCount);
  }
  Host::Task<> ToggleLightsOff() { return _toy->ToggleLightsOff(); }
  void ResetScoreboard() { Scoreboard.Reset(); }

  TimedWordID::Scoreboard Scoreboard;

 private:
  Host::Ref<ReadingZoomcartTheme::ZoomcartDirector> _toy;
};

}  // namespace Ombrel::WordLayouts::Widgets::TimedWordID
