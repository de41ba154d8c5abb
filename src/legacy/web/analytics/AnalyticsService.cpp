/*
 * Stamps event lists into packets and assembles the business record from the app setup. Each
 * packet starts as a clone of the flyweight, so SetDefaultAnalyticsKeys affects only packets that
 * are created after it.
 */
#include "legacy/web/analytics/AnalyticsService.h"

#include "host/frame/WallClock.h"
#include "legacy/framework/ioc/Attributes.h"
#include "legacy/web/session/ISessionService.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Analytics {

using namespace Payloads;

static const std::map<AnalyticsEventType, std::string> SerializedEventTypes = {
    {AnalyticsEventType::Hub, "hub_tracking"},
    {AnalyticsEventType::Header, "header"},
    {AnalyticsEventType::Game, "tracking"},
    {AnalyticsEventType::MetaGame, "metagame"},
};

void AnalyticsService::Describe(Description<AnalyticsService>& d) {
  d.Mark(Injects<&AnalyticsService::_sessionService, &AnalyticsService::_appSetup>());
}

Shared<AnalyticsPayload> AnalyticsService::CreatePayloadWithEvents(std::shared_ptr<const AnalyticsEvents> events,
                                                                   AnalyticsEventType type) const {
  auto packet = _analyticsPayloadFlyweight->CloneWithDefaults();
  packet->Time = GetLocalUtcTimestampAsMilliseconds();
  // `at` throws for a type without an entry, so a new AnalyticsEventType needs its name in the
  // table above.
  packet->PacketType = SerializedEventTypes.at(type);
  // Only the pointer moves, so events that the maker adds before writing still go out with this
  // packet.
  packet->Payload = std::move(events);
  packet->UserSessionId = _sessionService->UserUuid();
  return packet;
}

BiAnalyticsPayload AnalyticsService::GetDefaultBiAnalyticsPayload(std::string curriculumId,
                                                                  std::string pageDetail) const {
  // The values follow the declaration order of the struct's members. All four are strings, so a
  // swapped pair would still compile.
  return {_appSetup->GetTrackingCookie(), _appSetup->GetFormattedAppVersion(), std::move(curriculumId),
          std::move(pageDetail)};
}

std::chrono::milliseconds AnalyticsService::GetLocalUtcTimestamp() const {
  return The<WallClock>().Now().time_since_epoch();
}

}  // namespace Ombrel::Keldra::Reading::Analytics
