#pragma once
#include "games/letter-tracing/Scrivenpath.h"
#include "host/physics/Collider.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// An unseen line across a stroke, which tells its painter when the Voxling touches it.
class TraceTracker final : public Host::Component, public Host::ITriggerHandler {
 public:
  static void Describe(Host::Description<TraceTracker>& d);

  void Initialize(Host::Ref<PointerPainter> painter, Host::Ref<VoxlingMover> voxlingMover);  // and disables it
  void Reach();  // as if the Voxling had come

  bool SpecialOverlapTracker = false;  // from here on the stroke runs back over itself
  bool Enabled = false;

 private:
  void OnTriggerEnter(Host::Collider&) override { Reach(); }
  void OnTriggerStay(Host::Collider&) override;
  bool AcceptsContact() const;

  Host::Ref<PointerPainter> _painter;
  Host::Ref<VoxlingMover> _voxlingMover;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
