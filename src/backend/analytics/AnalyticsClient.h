#pragma once
#include <string>

#include "backend/analytics/IEventDispatcher.h"
#include "backend/analytics/LifecycleHelper.h"
#include "backend/analytics/SessionInfoProvider.h"
#include "host/container/Injected.h"

namespace Ombrel::Core::Analytics::Client {

struct TrackerNotStartedException : Host::Exception {
  TrackerNotStartedException() : Exception("Must call Start() method first.") {}
};

// The app's tracker for the platform's event log: it keeps the session and hands each event to its dispatcher.
//
//   analytics->LogEvent(ActivityPageStartEvent{.Id = id, .PageNumber = 3});
class AnalyticsClient final : public Host::Object {
 public:
  // Without providers, the facts come from the host.
  explicit AnalyticsClient(Host::Injected<Dispatcher::IEventDispatcher> eventDispatcher,
                           Host::Shared<Device::IDeviceInfoProvider> deviceInfoProvider = nullptr,
                           Host::Shared<App::IAppInfoProvider> appInfoProvider = nullptr);
  ~AnalyticsClient() override { Dispose(); }
  void Dispose() override;

  void Start(Text memberId, Text userId);  // each start is a new session
  void Stop();
  bool IsRunning() const { return _started; }

  void SetUserInfo(Text memberId, Text userId) { _session.SetSessionInfo(std::move(memberId), std::move(userId)); }
  void SetContextValue(const std::string& key, AnyValue value) { _session.SetContextValue(key, std::move(value)); }

  template <Event::IEvent T>
  void LogEvent(T eventData) {
    if (!_started) throw TrackerNotStartedException();
    _dispatcher->Send(std::move(eventData), _session);
  }

  const User::SessionInfoProvider& SessionInfoProvider() const { return _session; }
  Host::Shared<Dispatcher::IEventDispatcher> Dispatcher() const { return _dispatcher; }
  const App::IAppInfoProvider& DefaultAppInfoProvider() const { return *_appInfo; }
  const Device::IDeviceInfoProvider& DefaultDeviceInfoProvider() const { return *_deviceInfo; }
  Host::Ref<Engine::LifecycleHelper> LifecycleHelper() const { return _lifecycleHelper; }

 private:
  Host::Injected<Dispatcher::IEventDispatcher> _dispatcher;
  Host::Shared<App::IAppInfoProvider> _appInfo;
  Host::Shared<Device::IDeviceInfoProvider> _deviceInfo;
  User::SessionInfoProvider _session;
  Host::Ref<Host::SceneObject> _helperSceneObject;
  Host::Ref<Engine::LifecycleHelper> _lifecycleHelper;
  bool _started = false;
};

}  // namespace Ombrel::Core::Analytics::Client
