/*
 * Turns the end or the cancelling of a game into a request to the activity service, stamped with
 * the game's own activity id. Initialize keeps that id as text, and both ways out go through
 * EndRequest.
 */
#include "legacy/sdk/activity/GameActivityService.h"

#include "legacy/sdk/model/Game.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::GameActivity {

using Activities::Payloads::ReadingActivityEndRequest;

void GameActivityService::Initialize(const Sdk::IGame& game) {
  _gameCid = std::to_string(game.GameInfo.GameActivityId);
}

auto GameActivityService::Cancel(Scoring adaptiveScoringDataPayload) -> Ended {
  return _activityService->CancelActivity<ReadingActivityEndResponse>(EndRequest(adaptiveScoringDataPayload));
}

auto GameActivityService::End(Scoring adaptiveScoringDataPayload) -> Ended {
  return _activityService->EndActivity<ReadingActivityEndResponse>(EndRequest(adaptiveScoringDataPayload));
}

// The id is written into the caller's own scoring object, replacing one set before, so the scoring
// must not be null.
auto GameActivityService::EndRequest(Scoring scoring) const -> Shared<ReadingActivityEndRequest<Scoring>> {
  scoring->ActivityId = _gameCid;
  return Make<ReadingActivityEndRequest<Scoring>>(scoring);
}

}  // namespace Ombrel::Keldra::Reading::GameActivity
