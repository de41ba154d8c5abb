#pragma once
#include <vector>

#include "games/letter-tracing/Scrivenpath.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// Has the helping hand rub over the animal's picture, from point to point and over again, until it is told to end.
class HelpingHandTracer final : public Host::Component {
 public:
  static void Describe(Host::Description<HelpingHandTracer>& d);

  void Initialize();
  void BeginTrace();
  void EndTrace();

  bool IsTracing = false;

 private:
  void SetPathVectors();
  void FollowPathPoints();
  void PopHelpingHand() { _helpingHand->Hide(); }

  Place _pointContainer;
  std::vector<Place> _pathPoints;
  std::vector<Host::Vector3> _pathPointsVectors;
  Host::Injected<IHelpingHandService> _helpingHand;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
