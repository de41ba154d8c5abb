#pragma once
#include "host/core/Log.h"
#include "host/timelines/ClipContent.h"

namespace Ombrel::TimelineTracks {

// Base of the behaviours that act on their track's object. While there is none, each frame warns and the
// action waits. A play acts once: rewinding into the clip does not repeat it.
template <class Bound>
class BoundBehaviour : public Host::ClipBehaviour {
 public:
  void OnFrame(const Host::ClipFrame& frame) final {
    auto bound = frame.BoundAs<Bound>();
    if (!bound) return Host::Log::Warning(_unboundWarning);
    if (!std::exchange(_hasPlayed, true)) Execute(*bound);
    Process(*bound, frame);
  }

 protected:
  explicit BoundBehaviour(const char* unboundWarning) : _unboundWarning(unboundWarning) {}

  virtual void Execute(Bound& bound) {}                                // in the first frame
  virtual void Process(Bound& bound, const Host::ClipFrame& frame) {}  // in every frame

 private:
  const char* _unboundWarning;
  bool _hasPlayed = false;
};

}  // namespace Ombrel::TimelineTracks
