#pragma once

namespace Host {

// What a component derives from to hear of the canvases and canvas groups on and above its active object.
struct ICanvasListener {
  virtual ~ICanvasListener() = default;
  virtual void OnCanvasChanged() = 0;       // one was switched on or off
  virtual void OnCanvasGroupChanged() = 0;  // one was switched, or lets other things through
};

}  // namespace Host
