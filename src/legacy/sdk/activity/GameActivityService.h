/*
 * Ties one game's activity id to the requests that open and close its activity. Initialize comes
 * first, since the later calls read the id that it stores. Start sends the id by itself, while End
 * and Cancel send it inside the scoring. Each returns the activity service's promise as it is, so
 * failures reach the caller through that promise.
 */
#pragma once
#include <string>

#include "legacy/sdk/ErrorReporting.h"
#include "legacy/sdk/activity/GamePayloads.h"
#include "legacy/web/activities/payloads/ReadingResponses.h"

namespace Ombrel {

using Keldra::Reading::Activities::Payloads::ReadingActivityEndResponse;
using Keldra::Reading::Activities::Payloads::ReadingActivityStartResponse;

namespace Keldra::Reading::GameActivity {

// Starts, ends and cancels the running game's activity on the platform.
class GameActivityService final : public Host::Object {
 public:
  using Scoring = Host::Shared<AdaptiveScoringDataPayload<>>;
  using Ended = IPromise<Host::Shared<ReadingActivityEndResponse>>;

  explicit GameActivityService(Host::Injected<IReadingActivityService> activityService)
      : _activityService(std::move(activityService)) {}

  void Initialize(const Sdk::IGame& game);

  template <class T>
  IPromise<Host::Shared<ReadingActivityStartResponse<T>>> Start() {
    // Before Initialize there is no id, and the request then carries an empty text instead of
    // failing.
    auto request = Host::Make<Activities::Payloads::ReadingActivityStartRequest>(_gameCid.value_or(""));
    return _activityService->StartActivity<ReadingActivityStartResponse<T>>(request);
  }

  // Both write the game's activity id into the scoring.
  Ended Cancel(Scoring adaptiveScoringDataPayload);
  Ended End(Scoring adaptiveScoringDataPayload);

 private:
  Host::Shared<Activities::Payloads::ReadingActivityEndRequest<Scoring>> EndRequest(Scoring scoring) const;

  Host::Injected<IReadingActivityService> _activityService;
  // While this is empty, EndRequest also clears the scoring's ActivityId.
  std::optional<std::string> _gameCid;
};

using IGameActivityService = GameActivityService;

}  // namespace Keldra::Reading::GameActivity

using Keldra::Reading::GameActivity::IGameActivityService;

}  // namespace Ombrel
