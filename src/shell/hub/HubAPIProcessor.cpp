#include "shell/hub/HubAPIProcessor.h"

#include "host/core/Log.h"
#include "host/frame/WallClock.h"

namespace Ombrel::Shell {

using namespace Host;

constexpr auto HubGetEndpoint = "/Hub/Get/";
constexpr auto TimezoneOffsetKey = "timezone_offset";

// "05:30:00", "-07:00:00"
static std::string OffsetText(std::chrono::seconds offset) {
  std::chrono::hh_mm_ss time(offset);
  return Format("{0}{1:02}:{2:02}:{3:02}", time.is_negative() ? "-" : "", time.hours().count(), time.minutes().count(),
                time.seconds().count());
}

template <class T>
static const T& Required(const std::optional<T>& section, std::string_view key) {
  if (!section) throw JsonError(Format("The reply lacks \"{0}\"", key));
  return *section;
}

void HubAPIProcessor::Describe(Description<HubAPIProcessor>& d) {
  d.Bases<IHubAPIProcessor>().Inject(&HubAPIProcessor::_userSessionService);
}

Task<HubInfo> HubAPIProcessor::Get(CancelToken token) {
  RequestArguments arguments{{TimezoneOffsetKey, OffsetText(The<WallClock>().UtcOffset())}};
  try {
    auto response = co_await _userSessionService->RequestWithProfile<HubInfoResponse>(
        HubGetEndpoint, arguments, Core::ServiceClient::ServiceClient::DefaultProfile, token);
    co_return CreateHubInfo(response);
  } catch (const OperationCancelledException&) {
    throw;
  } catch (...) {
    Log::Error("Hub get exception: {0}", Error::Current().Text());
    co_return HubInfo();
  }
}

HubInfo HubAPIProcessor::CreateHubInfo(const HubInfoResponse& response) {
  HubInfo hub;
  for (auto& activity : Required(response.ActivityInfoResponses, "activities"))
    hub.Activities.push_back({.Cid = activity.ActivityId,
                              .NodeId = activity.NodeId,
                              .CatalogUrls = activity.HubAssetData.CatalogUrls,
                              .BoxArtAddressableKey = activity.HubAssetData.BoxArtAddressableKey,
                              .ActivityType = activity.ActivityType});
  auto& meter = Required(response.DailyMeterInfoResponse, "daily_meter");
  hub.DailyMeterInfo = {meter.PreviousPercentage, meter.CurrentPercentage};
  hub.HubEventsInfo = {Required(response.HubEventsInfoResponse, "hub_events").FtueStatus};
  hub.AdaptiveInfo = {Required(response.AdaptiveInfoResponse, "adaptive_info").NodeMap};
  return hub;
}

}  // namespace Ombrel::Shell
