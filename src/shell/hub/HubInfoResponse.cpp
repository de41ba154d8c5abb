/*
 * Ties the platform's snake_case JSON members to the fields of the hub's response structs, and
 * reads the tour status. Each Describe covers one struct, and HubInfoResponse joins the sections
 * under the reply's top-level keys.
 */
#include "shell/hub/HubInfoResponse.h"

#include "host/core/Text.h"

using namespace Host;
using Ombrel::Shell::FtueStatus;

void Value<FtueStatus>::Read(FtueStatus& status, const Json& json, JsonReader& reader) {
  // The enumerators have no underscores, so "in_progress" has to become "inprogress" before it is
  // looked up among them. Anything but a string goes to ReadEnum unchanged.
  Json member = json.is_string() ? Json(Replace(json.get<std::string>(), "_", "")) : json;
  status = static_cast<FtueStatus>(ReadEnum(member, reader, EnumInfo::Of<FtueStatus>()));
}

namespace Ombrel::Shell {

void ActivityInfoResponse::HubData::Describe(Description<HubData>& d) {
  d.Field("CatalogUrls", &HubData::CatalogUrls).Named("catalog_urls");
  d.Field("BoxArtAddressableKey", &HubData::BoxArtAddressableKey).Named("box_art_addressable_key");
}

void ActivityInfoResponse::Describe(Description<ActivityInfoResponse>& d) {
  d.Field("ActivityId", &ActivityInfoResponse::ActivityId).Named("activity_id");
  d.Field("ModuleId", &ActivityInfoResponse::ModuleId).Named("module_id");
  d.Field("NodeId", &ActivityInfoResponse::NodeId).Named("node_id");
  d.Field("ActivityType", &ActivityInfoResponse::ActivityType).Named("activity_type");
  // A reply may leave this object out. The fields of HubData then stay empty, and the box falls
  // back to the default art with a warning.
  d.Field("HubAssetData", &ActivityInfoResponse::HubAssetData).Named("hub_data");
}

void DailyMeterInfoResponse::Describe(Description<DailyMeterInfoResponse>& d) {
  d.Field("PreviousPercentage", &DailyMeterInfoResponse::PreviousPercentage).Named("previous_percentage");
  d.Field("CurrentPercentage", &DailyMeterInfoResponse::CurrentPercentage).Named("current_percentage");
}

void HubEventsInfoResponse::Describe(Description<HubEventsInfoResponse>& d) {
  d.Field("FtueStatus", &HubEventsInfoResponse::FtueStatus).Named("ftue_status");
}

void AdaptiveInfoResponse::Describe(Description<AdaptiveInfoResponse>& d) {
  d.Field("NodeMap", &AdaptiveInfoResponse::NodeMap).Named("node_map");
}

void HubInfoResponse::Describe(Description<HubInfoResponse>& d) {
  d.Field("ActivityInfoResponses", &HubInfoResponse::ActivityInfoResponses).Named("activities");
  d.Field("DailyMeterInfoResponse", &HubInfoResponse::DailyMeterInfoResponse).Named("daily_meter");
  d.Field("HubEventsInfoResponse", &HubInfoResponse::HubEventsInfoResponse).Named("hub_events");
  d.Field("AdaptiveInfoResponse", &HubInfoResponse::AdaptiveInfoResponse).Named("adaptive_info");
}

}  // namespace Ombrel::Shell
