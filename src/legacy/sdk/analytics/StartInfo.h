#pragma once
#include <chrono>
#include <cstdint>

#include "host/core/Object.h"
#include "host/frame/SteadyClock.h"
#include "legacy/util/collections/MutableTuple.h"

namespace Ombrel {
namespace Keldra::Reading::LearningAnalytics {

// An event that began something, and when that was. `Item1` is empty while nothing has begun.
template <class TEvent>
using StartInfo = MutableTuple<Host::Shared<TEvent>, Host::Duration>;

template <class TEvent>
StartInfo<TEvent> StartedNow(Host::Shared<TEvent> analyticsEvent) {
  return {std::move(analyticsEvent), Host::SteadyClock::Now()};
}

// Whole ones; 0 if nothing has begun.
template <class TEvent>
std::int64_t MillisecondsSince(const StartInfo<TEvent>& start) {
  if (!start.Item1) return 0;
  return std::chrono::duration_cast<std::chrono::milliseconds>(Host::SteadyClock::Now() - start.Item2).count();
}

}  // namespace Keldra::Reading::LearningAnalytics

using Keldra::Reading::LearningAnalytics::MillisecondsSince;
using Keldra::Reading::LearningAnalytics::StartedNow;
using Keldra::Reading::LearningAnalytics::StartInfo;

}  // namespace Ombrel
