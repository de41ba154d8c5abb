#pragma once
#include <chrono>

#include "legacy/web/IAppSetup.h"
#include "legacy/web/analytics/AnalyticsPayload.h"

namespace Ombrel::SessionServices {
class ISessionService;
}

namespace Ombrel::Keldra::Reading::Analytics {

// Builds the analytics records that travel with the legacy side's activity requests. It sends nothing itself.
class AnalyticsService final : public Host::Object {
 public:
  static void Describe(Host::Description<AnalyticsService>& d);

  // The packet whose identity values all later ones copy. Until then they are empty.
  void SetDefaultAnalyticsKeys(Host::Shared<Payloads::AnalyticsPayload> payload) {
    _analyticsPayloadFlyweight = payload;
  }
  Host::Shared<Payloads::AnalyticsPayload> CreatePayloadWithEvents(
      std::shared_ptr<const Payloads::AnalyticsEvents> events, Payloads::AnalyticsEventType type) const;
  Payloads::BiAnalyticsPayload GetDefaultBiAnalyticsPayload(std::string curriculumId, std::string pageDetail) const;

  // Since 1970.
  std::chrono::milliseconds GetLocalUtcTimestamp() const;
  std::int64_t GetLocalUtcTimestampAsSeconds() const { return GetLocalUtcTimestampAsMilliseconds() / 1000; }
  std::int64_t GetLocalUtcTimestampAsMilliseconds() const { return GetLocalUtcTimestamp().count(); }

 private:
  Host::Injected<SessionServices::ISessionService> _sessionService;
  Host::Injected<IAppSetup> _appSetup;
  Host::Shared<Payloads::AnalyticsPayload> _analyticsPayloadFlyweight = Host::Make<Payloads::AnalyticsPayload>();
};

namespace Interfaces {
using IAnalyticsService = AnalyticsService;
}

}  // namespace Ombrel::Keldra::Reading::Analytics
