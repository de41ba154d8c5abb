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

  // Of the activity's frames without its loading screen: the time of the app's own thread, which is about what a frame
  // takes on a quiet machine, and that of all, which help to paint. From the tap to the first of them, that of all.
  Host::Json Figures() const;

 private:
  void Measure(const std::function<void()>& frame);

  Playground& _playground;
  std::function<bool()> _hasEnded;
  Host::Easel _easel;
  bool _hasSeenLoading = false;
  double _untilFirstPicture = 0, _allThreads = 0;
  std::vector<double> _frames;
};

}  // namespace Journeys
