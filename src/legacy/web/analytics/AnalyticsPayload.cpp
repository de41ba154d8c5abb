/*
 * Gives the analytics records their written field names and makes fresh packets from a template.
 * AnalyticsService clones a packet that holds the sender's identity, then fills in the rest; the
 * event list stays behind a shared pointer and is read through CurrentEvents when the "Payload"
 * field is computed.
 */
#include "legacy/web/analytics/AnalyticsPayload.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Analytics::Payloads {

void AnalyticsPayload::Describe(Description<AnalyticsPayload>& d) {
  d.Field("Time", &AnalyticsPayload::Time)
      .Field("AppName", &AnalyticsPayload::AppName)
      .Field("Application", &AnalyticsPayload::Application)
      .Field("DeviceId", &AnalyticsPayload::DeviceId)
      .Field("Domain", &AnalyticsPayload::Domain)
      .Field("HostName", &AnalyticsPayload::HostName)
      .Named("hostname")
      .Field("Language", &AnalyticsPayload::Language)
      .Field("PacketType", &AnalyticsPayload::PacketType)
      .Computed<&AnalyticsPayload::CurrentEvents>("Payload")
      .Field("UserSessionId", &AnalyticsPayload::UserSessionId);
}

AnalyticsPayload::AnalyticsPayload(std::string appName, std::string application, std::string deviceId,
                                   std::string domain, std::string hostName, std::string language)
    : AppName(std::move(appName)),
      Application(std::move(application)),
      DeviceId(std::move(deviceId)),
      Domain(std::move(domain)),
      HostName(std::move(hostName)),
      Language(std::move(language)) {}

// Time, PacketType, Payload and UserSessionId are left at their initial values, so one packet's
// events and session never reach the next.
Shared<AnalyticsPayload> AnalyticsPayload::CloneWithDefaults() const {
  return Make<AnalyticsPayload>(AppName, Application, DeviceId, Domain, HostName, Language);
}

// Copies the list but shares the events in it. A null pointer gives no value, while an empty list
// gives an empty one.
std::optional<AnalyticsEvents> AnalyticsPayload::CurrentEvents() const {
  return Payload ? std::optional(*Payload) : std::nullopt;
}

void BiAnalyticsPayload::Describe(Description<BiAnalyticsPayload>& d) {
  d.Field("TrackCookie", &BiAnalyticsPayload::TrackCookie)
      .Field("MobileAppVersion", &BiAnalyticsPayload::MobileAppVersion)
      .Field("CurriculumId", &BiAnalyticsPayload::CurriculumId)
      .Field("PageDetail", &BiAnalyticsPayload::PageDetail);
}

}  // namespace Ombrel::Keldra::Reading::Analytics::Payloads
