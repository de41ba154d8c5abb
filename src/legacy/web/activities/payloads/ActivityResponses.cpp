/*
 * Ties the field names of the start, end and favourites answers to the members that hold them.
 * Only ReadActivityData works on a filled answer, by passing the request on to the client data's
 * own reader.
 */
#include "legacy/web/activities/payloads/ActivityResponses.h"

using namespace Host;

namespace Ombrel::ActivityServices::V1::Payloads {

void ActivityStartResponse<>::Describe(Description<ActivityStartResponse>& d) {
  // The pointers are taken through ActivityStartResponse, not StartResponseValues, since C++ lets
  // a derived class point at a protected base member only under its own name.
  d.Bases<StartResponseValues, Interfaces::IActivityStartResponse<>>()
      .Field("ActivityInfo", &ActivityStartResponse::_activityInfo)
      .Field("ActivityInstanceId", &ActivityStartResponse::_activityInstanceId)
      .Field("ActivitySpecificClientData", &ActivityStartResponse::ActivitySpecificClientData);
}

void StartResponseValues::ReadActivityData(void* data, const ValueType& type) const {
  // With no client data, what the pointer refers to is left as it was, so the caller keeps its own
  // starting value.
  if (ActivitySpecificClientData) ActivitySpecificClientData->Read(data, type);
}

void ActivityEndResponse::Describe(Description<ActivityEndResponse>& d) {
  d.Bases<ActivityRewardInfo, Interfaces::IActivityEndResponse>()
      .Field("Completed", &ActivityEndResponse::_completed)
      .Field("RelatedActivities", &ActivityEndResponse::_relatedActivities)
      .Field("UserActivityInfo", &ActivityEndResponse::_userActivityInfo);
}

void FavoriteActivityListPayload::Describe(Description<FavoriteActivityListPayload>& d) {
  d.Bases<Interfaces::IFavoriteActivityListPayload>().Field("ActivityIds", &FavoriteActivityListPayload::_activityIds);
}

}  // namespace Ombrel::ActivityServices::V1::Payloads
