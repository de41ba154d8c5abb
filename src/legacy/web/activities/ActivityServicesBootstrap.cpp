/*
 * Binds the activity services as singletons and then maps three interfaces in the platform's
 * answers to the reading app's classes, so that JSON can fill them.
 */
#include "legacy/web/activities/ActivityServicesBootstrap.h"

#include "legacy/framework/ioc/Container.h"
#include "legacy/web/activities/ReadingActivityService.h"
#include "legacy/web/activities/payloads/ReadingResponses.h"

using namespace Host;
using namespace Ombrel::ActivityServices::V1::Interfaces;

namespace Ombrel::Keldra::Reading::Activities {

void ActivityServicesBootstrap::Describe(Description<ActivityServicesBootstrap>& d) { d.Bases<IBootstrap>(); }

void ActivityServicesBootstrap::SetupBindings(IContainer& container) {
  container.Bind<IApiRetryRequestHelper>().AsSingleton();
  container.Bind<IReadingActivityService, ReadingActivityService>().AsSingleton();
  container.Bind<IProgressBarService>().AsSingleton();
  // Resolving makes the service at this point, so whatever it asks the container for must be bound
  // above. The same object then answers to both interfaces, and its events and queues are shared.
  container.BindValue<IActivityService>(container.Resolve<IReadingActivityService>());

  auto json = container.Resolve<JsonServices::V1::Interfaces::IJsonService>();
  json->MapInteropType<IActivityStartResponse<>, Payloads::ReadingActivityStartResponse<>>();
  json->MapInteropType<IActivityEndResponse, Payloads::ReadingActivityEndResponse>();
  json->MapInteropType<IActivityInfo, Payloads::ActivityDataPayload>();
}

}  // namespace Ombrel::Keldra::Reading::Activities
