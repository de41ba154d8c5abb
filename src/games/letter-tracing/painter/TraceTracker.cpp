#include "games/letter-tracing/painter/TraceTracker.h"

#include "games/letter-tracing/painter/PointerPainter.h"
#include "games/letter-tracing/painter/VoxlingMover.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

void TraceTracker::Describe(Description<TraceTracker>& d) {
  d.Field("SpecialOverlapTracker", &TraceTracker::SpecialOverlapTracker);
}

void TraceTracker::Initialize(Ref<PointerPainter> painter, Ref<VoxlingMover> voxlingMover) {
  Enabled = false;
  _painter = painter;
  _voxlingMover = voxlingMover;
}

bool TraceTracker::AcceptsContact() const {
  return Enabled && (_voxlingMover->AllowDragging() || _voxlingMover->AutofillingStroke);
}

void TraceTracker::Reach() {
  if (!AcceptsContact()) return;
  _painter->RegisterTrace(this);
  if (SpecialOverlapTracker) _painter->HandleHiddenStroke();
}

void TraceTracker::OnTriggerStay(Collider&) {
  if (AcceptsContact()) _painter->RegisterTrace(this);
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
