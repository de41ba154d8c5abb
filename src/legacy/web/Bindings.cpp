/*
 * Fills a container with the web, asset and session clients, in three groups that a context can
 * call one by one. Bindings made with AsSingleton give one shared object per container. Where Bind
 * takes a second type, that is the class used for the interface; with a single type no class is
 * chosen here.
 */
#include "legacy/web/Bindings.h"

#include "legacy/framework/ioc/Container.h"
#include "legacy/web/api/WebService.h"
#include "legacy/web/cdn/CDNService.h"
#include "legacy/web/session/ReadingSessionService.h"
#include "legacy/web/session/SessionMiddlewares.h"
#include "legacy/web/session/SubAccountService.h"

namespace Ombrel::Keldra::Reading {

void BindWebServices(IContainer& container) {
  using namespace ApiServices;
  using namespace WebServices::V1::Core;
  container.Bind<WebServices::V1::Interfaces::IWebService, WebService>().AsSingleton();
  container.Bind<WebServices::V1::Interfaces::IWebRequestFactory, WebRequestFactory>().AsSingleton();
  container.Bind<IApiService>().AsSingleton();
  container.Bind<IUriProvider>().AsSingleton();
  container.Bind<IApiServiceConfigProvider>().AsSingleton();
  // This one is made here and now with its default settings, and the container hands out that same
  // object.
  container.BindValue(Host::Make<WebServiceConfiguration>());
  container.Bind<IApiErrorCodes>().AsSingleton();
  // Resolve runs during the binding, so the JSON service must be bound before this function is
  // called. The mapping lets JSON that is asked for the payload interface be read as the reading
  // app's class.
  container.Resolve<IApiService::IJsonService>()
      ->MapInteropType<IResourceEnumeratePayload, ReadingResourceEnumeratePayload>();
}

void BindAssetServices(IContainer& container) {
  using namespace CDNServices::V1::Interfaces;
  container.Bind<ICDNService>().AsSingleton();
  container.Bind<ICDNRequestFactory>().AsSingleton();
  container.Bind<IAssetBundleStrategy>().AsSingleton();
  container.Bind<ICDNService::IRemoteAssetService>().AsSingleton();
  container.Bind<ICDNService::ICacheService>().AsSingleton();
}

void BindSessionServices(IContainer& container) {
  using namespace SessionServices;
  container.Bind<ISessionService, ReadingSessionService>().AsSingleton();
  container.Bind<ISessionInfoService>().AsSingleton();
  container.Bind<ITokenCache>().AsSingleton();
  container.Bind<ISubAccountService>().AsSingleton();
}

}  // namespace Ombrel::Keldra::Reading
