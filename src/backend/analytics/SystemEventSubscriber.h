#pragma once
#include "backend/analytics/AnalyticsClient.h"

namespace Ombrel::Core::Analytics::Events {

// For as long as it lives, logs the app's launch, its pauses, its times in the background and its end. Kept for games
// and tools that are built elsewhere.
class SystemEventSubscriber final : public Host::Object {
 public:
  explicit SystemEventSubscriber(Host::Injected<Client::AnalyticsClient> analyticsClient);

 private:
  void Launched();
  void Paused();
  void Resumed();
  void BackgroundStart();
  void BackgroundEnd();
  void Closed();

  Host::Injected<Client::AnalyticsClient> _analyticsClient;
};

}  // namespace Ombrel::Core::Analytics::Events
