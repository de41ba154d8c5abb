/*
 * Wires the analytics services to one client, so that their events leave through a single
 * dispatcher.
 */
#include "app/analytics/KeldraAnalyticsServiceInstaller.h"

#include "app/analytics/KeldraActivityAnalyticsService.h"
#include "app/analytics/KeldraApplicationAnalyticsService.h"
#include "app/analytics/VideoAnalyticsService.h"
#include "backend/analytics/DefaultEventDispatcher.h"

namespace Ombrel::Shell {

void KeldraAnalyticsServiceInstaller::InstallBindings(Host::Container& container) {
  using namespace Core::Analytics::Client;
  constexpr auto RequestUri = "/Event/Log/";
  constexpr auto Profile = "default";

  // The service client is resolved right here, not when a service is first built.
  auto dispatcher = Host::Make<Dispatcher::DefaultEventDispatcher>(
      container.Resolve<Core::ServiceClient::ServiceClient>(), RequestUri, Profile);
  container.BindValue(Host::Make<AnalyticsClient>(dispatcher));
  container.Bind<InstanceIdGenerator>().AtStart();
  container.Bind<KeldraApplicationAnalyticsService>().AsInterfaces().AtStart();
  // Subscribes to the dispatcher when injected, so requests raised before that would be missing
  // from its end report.
  container.Bind<KeldraActivityAnalyticsService>().AsInterfaces().AtStart();
  container.Bind<VideoAnalyticsService>().AsInterfaces().AtStart();
}

}  // namespace Ombrel::Shell
