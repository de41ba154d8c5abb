#pragma once

#include "host/drawing/Easel.h"
#include "tests/child/Playground.h"

namespace Journeys {

// From the tap on a box on, it paints every frame as a window without a graphics card does, and notes the processor
// time of each.
class FrameMeter {
 public:
  FrameMeter(Playground& playground, std::function<bool()> hasEnded);
  ~FrameMeter() { _playground.AroundFrame = nullptr; }

  // In milliseconds: the frames of the activity without its loading screen, and all from the tap to the first of them.
  Host::Json Figures() const;

 private:
  void Measure(const std::function<void()>& frame);

  Playground& _playground;
  std::function<bool()> _hasEnded;
  Host::Easel _easel;
  bool _hasSeenLoading = false;
  double _untilFirstPicture = 0;
  std::vector<double> _frames;
};

}  // namespace Journeys
