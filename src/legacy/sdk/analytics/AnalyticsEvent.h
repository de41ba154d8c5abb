#pragma once
#include <cstdint>
#include <string>

#include "backend/AnyValue.h"
#include "host/core/OrderedMap.h"
#include "host/json/IWritesJson.h"
#include "legacy/web/analytics/AnalyticsPayload.h"

namespace Ombrel {
namespace Keldra::Reading::LearningAnalytics::Events {

using AnyValue = Ombrel::Core::AnyValue;

// Something that happened in a game: its kind, fixed fields that a subclass describes before its base's, and any
// number of optional ones. Durations are milliseconds throughout.
class AnalyticsEvent : public Host::Object,
                       public virtual Analytics::Interfaces::IAnalyticsEvent,
                       public virtual Host::IWritesJson {
 public:
  static void Describe(Host::Description<AnalyticsEvent>& d);
  explicit AnalyticsEvent(std::string triggerType) : _triggerType(std::move(triggerType)) {}

  std::int64_t Time() const override { return _time; }
  void SetTime(std::int64_t value) override { _time = value; }
  std::string TriggerType() const override { return _triggerType; }

  const Host::OrderedMap<std::string, AnyValue>& OptionalParams() const { return _optionalParams; }
  void AddField(const std::string& key, AnyValue value) { _optionalParams[key] = std::move(value); }

  Host::Json WriteJson(Host::JsonWriter& writer) const override;

 private:
  std::int64_t _time = 0;
  std::string _triggerType;
  Host::OrderedMap<std::string, AnyValue> _optionalParams;
};

// Writes an event's fixed fields under names in snake case, and its optional ones flat behind them.
namespace AnalyticsEventJsonConverter {
Host::Json Write(const AnalyticsEvent& analyticsEvent, Host::JsonWriter& writer);
}

}  // namespace Keldra::Reading::LearningAnalytics::Events

namespace LearningEvents = Keldra::Reading::LearningAnalytics::Events;

}  // namespace Ombrel
