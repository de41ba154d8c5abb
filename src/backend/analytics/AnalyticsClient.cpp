#include "backend/analytics/AnalyticsClient.h"

#include "backend/analytics/DefaultAppInfoProvider.h"
#include "backend/analytics/DefaultDeviceInfoProvider.h"
#include "host/scene/SceneObject.h"

using namespace Host;

namespace Ombrel::Core::Analytics::Client {

template <class Default, class Provider>
static Shared<Provider> GivenOr(Shared<Provider> given) {
  return given ? given : Shared<Provider>(Make<Default>());
}

AnalyticsClient::AnalyticsClient(Injected<Dispatcher::IEventDispatcher> eventDispatcher,
                                 Shared<Device::IDeviceInfoProvider> deviceInfoProvider,
                                 Shared<App::IAppInfoProvider> appInfoProvider)
    : _dispatcher(std::move(eventDispatcher)),
      _appInfo(GivenOr<App::DefaultAppInfoProvider>(appInfoProvider)),
      _deviceInfo(GivenOr<Device::DefaultDeviceInfoProvider>(deviceInfoProvider)),
      _session(*_deviceInfo, *_appInfo),
      _helperSceneObject(SceneObject::Create("analytics-client://Analytics_AppStateWatcher")) {
  _helperSceneObject->SurviveSceneLoads();
  _lifecycleHelper = _helperSceneObject->Add<Engine::LifecycleHelper>();
}

void AnalyticsClient::Dispose() {
  if (_started && _dispatcher) Stop();
}

void AnalyticsClient::Start(Text memberId, Text userId) {
  _started = true;
  _session.SetNewSession();
  SetUserInfo(std::move(memberId), std::move(userId));
}

void AnalyticsClient::Stop() {
  _dispatcher->Flush();
  _started = false;
}

}  // namespace Ombrel::Core::Analytics::Client
