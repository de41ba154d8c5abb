/*
 * Splits the end of a reading game in two. `GameEndBegin` ends the game in the base service, tells
 * its own listeners and clears the last outcome; `GameEndComplete` turns the platform's answer
 * into a new outcome, stores it and tells of it. Both promises are already resolved on return, and
 * the second half changes no game state.
 */
#include "legacy/sdk/lifecycle/ReadingTransitionService.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Transitions {

using namespace Activities::Payloads;
using Sdk::GameEndType;

static ReadingGameEndEventArgs OutcomeOf(const Shared<ReadingActivityStartResponse<>>& startResponse,
                                         const Shared<ReadingActivityEndResponse>& endResponse) {
  // Without scoring the start response is left out too, and the outcome consists of empty
  // payloads.
  if (!endResponse || !endResponse->AdaptiveScoringResults)
    return ReadingGameEndEventArgs::CreateDefault(GameEndType::Complete);
  // Only the first key counts if several activities are forced.
  auto& forced = endResponse->ForcedPlayActivityInfo;
  return {startResponse, forced.empty() ? "" : forced.begin()->first, endResponse->AdaptiveScoringResults,
          GameEndType::Complete};
}

ReadingGameEndEventArgs::ReadingGameEndEventArgs(Start startPayload, std::string forcedCid, Scoring results,
                                                 GameEndType endType)
    : GameEndedEventArgs(endType),
      ForcedCid(std::move(forcedCid)),
      StartPayload(std::move(startPayload)),
      AdaptiveScoringResults(std::move(results)) {}

ReadingGameEndEventArgs ReadingGameEndEventArgs::CreateDefault(GameEndType endType) {
  return {ReadingActivityStartResponse<>::Empty(), "", AdaptiveScoringResultsPayload::Empty(), endType};
}

std::string ReadingGameEndEventArgs::ToString() const {
  auto activity = StartPayload->ActivityInfo();
  // An activity without data takes the place of a missing one, so the text below can read its
  // fields.
  if (!activity) activity = Make<ActivityDataPayload>();
  return Format(
      "ReadingGameEndEventArgs = ForcedCid = {0}, StartPayload.ActivityInfo.BuildId = {1}, "
      "StartPayload.ActivityInfo.Name = {2}, StartPayload.ActivityInfo.Type = {3}, "
      "StartPayload.ActivityInfo.Label = {4}, StartPayload.ActivityInfo.Id = {5}, "
      "StartPayload.ActivityInstanceId = {6}, AdaptiveScoringResults.ActivityId = {7}, "
      "AdaptiveScoringResults.StarsEarned = {8}, AdaptiveScoringResults.TicketsEarned = {9}",
      ForcedCid, activity->BuildId(), activity->Name(), activity->Type(), activity->Label(), activity->Id(),
      StartPayload->ActivityInstanceId(), AdaptiveScoringResults->ActivityId, AdaptiveScoringResults->StarsEarned,
      AdaptiveScoringResults->TicketsEarned);
}

IPromise<> ReadingTransitionService::GameEndBegin(Sdk::GameEnd gameEndedEventArgs, bool forcesNextActivity) {
  EndGame(gameEndedEventArgs);
  OnGameEndBegin.Raise(gameEndedEventArgs, forcesNextActivity);
  // Reset after the listeners were told, so during the events above these fields still describe
  // the previous end. `forcesNextActivity` goes to the listeners only and isn't kept.
  _endEventArgs = nullptr;
  _hasGameFinishedEnding = _isForcingCID = false;
  return Promise<>::Resolved();
}

IPromise<ReadingGameEnd> ReadingTransitionService::GameEndComplete(Shared<ReadingActivityStartResponse<>> startResponse,
                                                                   Shared<ReadingActivityEndResponse> endResponse) {
  auto outcome = std::make_shared<const ReadingGameEndEventArgs>(OutcomeOf(startResponse, endResponse));
  // Stored before the event, so a listener finds the same outcome through `EndEventArgs`.
  _endEventArgs = outcome;
  _hasGameFinishedEnding = true;
  // With no listeners the flag stays as it was, false after `GameEndBegin`, even if the outcome
  // has a `ForcedCid`.
  if (!OnGameEndComplete.IsEmpty()) {
    _isForcingCID = !outcome->ForcedCid.empty();
    OnGameEndComplete.Raise(outcome, _isForcingCID);
  }
  return Promise<ReadingGameEnd>::Resolved(outcome);
}

}  // namespace Ombrel::Keldra::Reading::Transitions
