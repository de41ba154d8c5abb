/*
 * Keeps the round counter and the tracker view in step. `Initialize` comes first, and needs a
 * running activity in the runtime data service: it takes the round types from there and shows the
 * playable total. After that `SetRound` moves the counter, and the view follows only in a playable
 * round.
 */
#include "templates/tracker/RoundTrackerService.h"

#include "templates/tracker/RoundTrackerView.h"

namespace Ombrel::Templates {
using namespace Host;

void RoundTrackerService::Describe(Description<RoundTrackerService>& d) {
  d.Inject(&RoundTrackerService::_runtimeDataService);
}

void RoundTrackerService::Initialize(Ref<RoundTrackerView> roundTrackerView) {
  std::vector<std::string> types;
  for (auto& round : _runtimeDataService->RuntimeData()->Rounds()) types.push_back(round.RoundControllerType);
  _roundTrackerCounter.Setup(std::move(types));

  _roundTrackerView = std::move(roundTrackerView);
  // The counter is set up by now, so `GetPlayableRound` works without a view.
  if (!_roundTrackerView) return;
  _roundTrackerView->Init();
  _roundTrackerView->SetRound(0);
  _roundTrackerView->SetRoundCount(_roundTrackerCounter.GetPlayableRounds());
}

void RoundTrackerService::SetRound(int round) {
  _roundTrackerCounter.SetRound(round);
  // In a round that is not playable the view is left at the number it was last given.
  if (ShowsThisRound()) _roundTrackerView->SetRound(GetPlayableRound());
}

Task<> RoundTrackerService::AnimateRound() { return ShowsThisRound() ? _roundTrackerView->AnimateRound() : Task<>(); }

bool RoundTrackerService::ShowsThisRound() const {
  return _roundTrackerView && GetPlayableRound() != RoundTrackerCounter::NotPlayable;
}

}  // namespace Ombrel::Templates
