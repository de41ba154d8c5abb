#pragma once
#include <memory>
#include <string>

#include "legacy/sdk/lifecycle/GameTransitionService.h"
#include "legacy/web/activities/payloads/ReadingResponses.h"

namespace Ombrel {
namespace Keldra::Reading::Transitions {

// What came of a game whose end the platform has answered.
struct ReadingGameEndEventArgs : Sdk::GameEndedEventArgs {
  using Start = Host::Shared<Activities::Payloads::ReadingActivityStartResponse<>>;
  using Scoring = Host::Shared<Activities::Payloads::AdaptiveScoringResultsPayload>;

  ReadingGameEndEventArgs(Start startPayload, std::string forcedCid, Scoring results, Sdk::GameEndType endType);
  static ReadingGameEndEventArgs CreateDefault(Sdk::GameEndType endType);

  std::string ForcedCid;  // of the activity that must follow; empty for none
  Start StartPayload;
  Scoring AdaptiveScoringResults;

  std::string ToString() const;
};

using ReadingGameEnd = std::shared_ptr<const ReadingGameEndEventArgs>;

// Tells of both halves of an end that a game reports to the platform itself: it stops, and the platform answers.
// The flag of each event says whether another activity must follow.
class ReadingTransitionService final : public Sdk::GameTransitionService {
 public:
  Host::Event<Sdk::GameEnd, bool> OnGameEndBegin;
  Host::Event<ReadingGameEnd, bool> OnGameEndComplete;

  bool HasGameFinishedEnding() const { return _hasGameFinishedEnding; }
  const ReadingGameEnd& EndEventArgs() const { return _endEventArgs; }  // none while a game is ending
  bool IsForcingCID() const { return _isForcingCID; }                   // as the last listener was told

  IPromise<> GameEndBegin(Sdk::GameEnd gameEndedEventArgs, bool forcesNextActivity);
  // The end counts as `Complete`, however it began, and also without an answer.
  IPromise<ReadingGameEnd> GameEndComplete(ReadingGameEndEventArgs::Start startResponse,
                                           Host::Shared<Activities::Payloads::ReadingActivityEndResponse> endResponse);

 private:
  ReadingGameEnd _endEventArgs;
  bool _hasGameFinishedEnding = true, _isForcingCID = false;
};

using IReadingTransitionService = ReadingTransitionService;

}  // namespace Keldra::Reading::Transitions

using Keldra::Reading::Transitions::IReadingTransitionService;
using Keldra::Reading::Transitions::ReadingGameEnd;

}  // namespace Ombrel
