#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "host/types/Description.h"

namespace Ombrel::Keldra::Reading::Analytics {
namespace Interfaces {

// Something that happened in a game. It is written as its own class describes it.
class IAnalyticsEvent {
 public:
  virtual ~IAnalyticsEvent() = default;

  virtual std::int64_t Time() const = 0;  // when it was queued, in milliseconds since 1970
  virtual void SetTime(std::int64_t value) = 0;
  virtual std::string TriggerType() const = 0;
};

}  // namespace Interfaces

namespace Payloads {

enum class AnalyticsEventType { Hub, Header, Game, MetaGame };

using AnalyticsEvents = std::vector<Host::Shared<Interfaces::IAnalyticsEvent>>;

// One packet of events, and who sends it.
class AnalyticsPayload final : public Host::Object {
 public:
  static void Describe(Host::Description<AnalyticsPayload>& d);
  AnalyticsPayload() = default;
  AnalyticsPayload(std::string appName, std::string application, std::string deviceId, std::string domain,
                   std::string hostName, std::string language);

  std::int64_t Time = 0;  // when it was built, in milliseconds since 1970
  std::string AppName, Application, DeviceId, Domain, HostName, Language;
  std::string PacketType;
  std::shared_ptr<const AnalyticsEvents> Payload;  // its maker's list, as that is when the packet is written
  std::optional<std::string> UserSessionId;

  Host::Shared<AnalyticsPayload> CloneWithDefaults() const;  // with just the six values of the constructor

 private:
  std::optional<AnalyticsEvents> CurrentEvents() const;
};

// What the platform's business reports want to know of a request.
struct BiAnalyticsPayload {
  static void Describe(Host::Description<BiAnalyticsPayload>& d);

  std::string TrackCookie, MobileAppVersion, CurriculumId, PageDetail;
};

}  // namespace Payloads
}  // namespace Ombrel::Keldra::Reading::Analytics
