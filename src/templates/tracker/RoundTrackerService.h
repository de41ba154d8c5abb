#pragma once
#include "templates/settings/RuntimeDataService.h"
#include "templates/tracker/RoundTrackerCounter.h"

namespace Ombrel::Templates {

class RoundTrackerView;

// Counts an activity's playable rounds, and shows the count where the game hierarchy has a tracker.
class RoundTrackerService final : public Host::Object {
 public:
  static void Describe(Host::Description<RoundTrackerService>& d);

  void Initialize(Host::Ref<RoundTrackerView> roundTrackerView);  // without a view it only counts
  void DeInitialize() { _roundTrackerView = nullptr; }

  void SetRound(int round);  // among all rounds
  int GetPlayableRound() const { return _roundTrackerCounter.GetRoundFactoredByPlayableRoundCount(); }
  Host::Task<> AnimateRound();

 private:
  bool ShowsThisRound() const;

  Host::Injected<IRuntimeDataService> _runtimeDataService;
  Host::Ref<RoundTrackerView> _roundTrackerView;
  RoundTrackerCounter _roundTrackerCounter;
};

}  // namespace Ombrel::Templates
