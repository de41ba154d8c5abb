/*
 * Maps the reading endpoints' answers onto the members that hold them, and supplies ready-made
 * empty answers. The start answer reuses the members of StartResponseValues under other names,
 * while the end answer builds on RewardValues without naming any of its members. Both Empty
 * methods draw on one facility.
 */
#include "legacy/web/activities/payloads/ReadingResponses.h"

#include "host/frame/Facility.h"

using namespace Host;

namespace Ombrel::Keldra::Reading {
namespace Activities::Payloads {
namespace {

// Both objects are made together with the facility, and its shared pointers keep them alive for as
// long as it lasts.
struct EmptyAnswers : Facility {
  Shared<ReadingActivityStartResponse<>> Start = Make<ReadingActivityStartResponse<>>();
  // A real object with the id "00000", 0 tickets and 0 stars, so its fields can be read without a
  // test for none.
  Shared<AdaptiveScoringResultsPayload> Scoring = Make<AdaptiveScoringResultsPayload>("00000", 0, 0);
};

}  // namespace

void ActivityDataPayload::Describe(Description<ActivityDataPayload>& d) {
  // Priority has no Named after it and so keeps its member name, unlike the three fields before
  // it.
  d.Bases<ActivityInfo>()
      .Field("ActivityBoxTextureUrl", &ActivityDataPayload::ActivityBoxTextureUrl)
      .Named("image")
      .Field("ActivityType", &ActivityDataPayload::ActivityType)
      .Named("hub_icon")
      .Field("VoiceName", &ActivityDataPayload::VoiceName)
      .Named("vo_script")
      .Field("Priority", &ActivityDataPayload::Priority);
}

void ReadingActivityStartResponse<>::Describe(Description<ReadingActivityStartResponse>& d) {
  // ActivityInfo and ActivityInstanceId, as the general endpoints call them, become activity_data
  // and activity_id here. ActivitySpecificClientData keeps one name in both.
  d.Bases<StartResponseValues, IActivityStartResponse<>>()
      .Field("ActivityInfo", &ReadingActivityStartResponse::_activityInfo)
      .Named("activity_data")
      .Field("ActivityInstanceId", &ReadingActivityStartResponse::_activityInstanceId)
      .Named("activity_id")
      .Field("ActivitySpecificClientData", &ReadingActivityStartResponse::ActivitySpecificClientData);
}

// Returns the kept object and not a new one, so a value set on it would show for others who hold
// it.
Shared<ReadingActivityStartResponse<>> ReadingActivityStartResponse<>::Empty() { return The<EmptyAnswers>().Start; }

void AdaptiveScoringResultsPayload::Describe(Description<AdaptiveScoringResultsPayload>& d) {
  d.Field("ActivityId", &AdaptiveScoringResultsPayload::ActivityId)
      .Field("TicketsEarned", &AdaptiveScoringResultsPayload::TicketsEarned)
      .Field("StarsEarned", &AdaptiveScoringResultsPayload::StarsEarned);
}

Shared<AdaptiveScoringResultsPayload> AdaptiveScoringResultsPayload::Empty() { return The<EmptyAnswers>().Scoring; }

void ReadingActivityEndResponse::Describe(Description<ReadingActivityEndResponse>& d) {
  // The completed flag is not described, so reading leaves it empty and only SetCompleted fills
  // it.
  d.Bases<RewardValues, IActivityEndResponse>()
      .Field("AdaptiveScoringResults", &ReadingActivityEndResponse::AdaptiveScoringResults)
      .Named("adaptive_scoring")
      .Field("ForcedPlayActivityInfo", &ReadingActivityEndResponse::ForcedPlayActivityInfo)
      .Named("forced_play");
}

}  // namespace Activities::Payloads

void LearningAnalytics::LegacyPortActivityDataPayload::Describe(Description<LegacyPortActivityDataPayload>& d) {
  d.Field("Id", &LegacyPortActivityDataPayload::Id)
      .Field("Level", &LegacyPortActivityDataPayload::Level)
      .Field("NodeId", &LegacyPortActivityDataPayload::NodeId)
      .Field("ModuleId", &LegacyPortActivityDataPayload::ModuleId);
}

}  // namespace Ombrel::Keldra::Reading
