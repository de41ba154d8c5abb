#pragma once
#include "legacy/web/activities/payloads/ActivityResponses.h"

namespace Ombrel::Keldra::Reading {
namespace Activities {

enum class ActivityType { Book, Game, TBD };

namespace Payloads {

// An activity, as the reading endpoints describe it.
class ActivityDataPayload final : public DescriptiveDataServices::V1::Payloads::ActivityInfo {
 public:
  static void Describe(Host::Description<ActivityDataPayload>& d);

  std::string ActivityBoxTextureUrl;
  Activities::ActivityType ActivityType{};
  std::string VoiceName;
  int Priority = 0;
};

template <class T = void>
class ReadingActivityStartResponse;

// The play of a reading activity that has begun.
template <>
class ReadingActivityStartResponse<void> : public ActivityServices::V1::Payloads::StartResponseValues {
 public:
  static void Describe(Host::Description<ReadingActivityStartResponse>& d);
  static Host::Shared<ReadingActivityStartResponse> Empty();  // the one that stands for a missing answer
};

// The same with a game's data. Of a class, that is a `Shared<T>` and may be none.
template <class T>
class ReadingActivityStartResponse final : public ReadingActivityStartResponse<> {
 public:
  static void Describe(Host::Description<ReadingActivityStartResponse>& d) {
    d.template Bases<ReadingActivityStartResponse<>>()
        .Field("ActivityContentInfo", &ReadingActivityStartResponse::ActivityContentInfo)
        .Field("GameData", &ReadingActivityStartResponse::GameData);
  }

  JsonServices::V1::Interfaces::ReadAs<T> ActivityContentInfo{}, GameData{};
};

// What the platform made of a game's scoring.
class AdaptiveScoringResultsPayload final : public Host::Object {
 public:
  static void Describe(Host::Description<AdaptiveScoringResultsPayload>& d);
  static Host::Shared<AdaptiveScoringResultsPayload> Empty();  // the one that stands for a missing answer
  AdaptiveScoringResultsPayload() = default;
  AdaptiveScoringResultsPayload(std::string activityId, int ticketsEarned, int starsEarned)
      : ActivityId(std::move(activityId)), TicketsEarned(ticketsEarned), StarsEarned(starsEarned) {}

  std::string ActivityId;
  int TicketsEarned = 0, StarsEarned = 0;
};

// What came of the play. The reading endpoints give no rewards: only these two fields are read.
class ReadingActivityEndResponse final : public ActivityServices::V1::Payloads::RewardValues,
                                         public virtual ActivityServices::V1::Interfaces::IActivityEndResponse {
 public:
  static void Describe(Host::Description<ReadingActivityEndResponse>& d);

  Host::Shared<AdaptiveScoringResultsPayload> AdaptiveScoringResults;                       // or none
  Host::OrderedMap<std::string, Host::Shared<ActivityDataPayload>> ForcedPlayActivityInfo;  // what must follow, by id

  std::optional<bool> Completed() const override { return _completed; }
  void SetCompleted(std::optional<bool> value) override { _completed = value; }
  std::vector<std::string> RelatedActivities() const override { return {}; }
  ActivityServices::V1::Payloads::ActivityEndResponse::InfoByActivity UserActivityInfo() const override { return {}; }

 private:
  std::optional<bool> _completed;
};

}  // namespace Payloads
}  // namespace Activities

namespace LearningAnalytics {

// An activity's place in the curriculum, as a start answer's "activity_data" gives it.
class LegacyPortActivityDataPayload final : public Host::Object {
 public:
  static void Describe(Host::Description<LegacyPortActivityDataPayload>& d);

  std::string Id, Level, NodeId, ModuleId;
};

using ILegacyPortActivityInfo = LegacyPortActivityDataPayload;

}  // namespace LearningAnalytics
}  // namespace Ombrel::Keldra::Reading
