#pragma once
#include "games/letter-tracing/Scrivenpath.h"
#include "host/tweens/Tween.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// An arrow that flies twice along the rest of a stroke when nobody has dragged the Voxling there for some seconds.
class ArrowHint {
 public:
  Place Arrow;

  void OnIdleFrame(const VoxlingMover& voxling);
  void OnDragged();

 private:
  void Fly(const VoxlingMover& voxling);

  Host::Duration _idleTime{};
  Host::Tween _flight;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
