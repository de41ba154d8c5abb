/*
 * Turns the signals of the analytics client's lifecycle helper into logged events. The constructor
 * ties each signal to one private handler, and each handler logs one event through the same
 * client. Only the launch gathers data, which it reads from the client's default app and device
 * providers at that moment.
 */
#include "backend/analytics/SystemEventSubscriber.h"

#include "backend/analytics/events/SystemEvents.h"

namespace Ombrel::Core::Analytics::Events {

using namespace General::System;
using namespace Generic::System;

static AppInfo InfoOf(const Client::App::IAppInfoProvider& app) {
  // Designated initializers must follow the order in which the struct declares its members, so
  // reordering AppInfo means reordering this too.
  return {.AppName = app.GetAppTitle(),
          .AppStore = app.GetStoreName(),
          .AppVersion = app.GetVersionName(),
          .EngineVersion = app.GetEngineVersion()};
}

static DeviceInfo InfoOf(const Client::Device::IDeviceInfoProvider& device) {
  // BrowserName, BrowserVersion and UserAgent are not set here and keep their default values.
  return {.DeviceType = device.GetDeviceType(),
          .DeviceModel = device.GetDeviceModel(),
          .DeviceUUID = device.GetDeviceId(),
          .DeviceName = device.GetDeviceName(),
          .OperatingSystem = device.GetOSName(),
          .OperatingSystemFamily = device.GetDeviceOSFamily(),
          .ProcessorCount = device.GetProcessorCount(),
          .ProcessorType = device.GetProcessorType(),
          .SystemMemory = device.GetSystemMemory(),
          .Resolution = device.GetCurrentResolution(),
          .ConnectionType = device.GetConnectionType()};
}

SystemEventSubscriber::SystemEventSubscriber(Host::Injected<Client::AnalyticsClient> analyticsClient)
    : _analyticsClient(std::move(analyticsClient)) {
  // The parameter has been moved from by now, so the body must use the member. As an example of
  // the path, a lost focus makes the helper raise OnBackgroundStart, which ends in a
  // "system.background.start" event.
  auto helper = _analyticsClient->LifecycleHelper();
  helper->OnAppLaunch.Add({this, &SystemEventSubscriber::Launched});
  helper->OnPause.Add({this, &SystemEventSubscriber::Paused});
  helper->OnResume.Add({this, &SystemEventSubscriber::Resumed});
  helper->OnBackgroundStart.Add({this, &SystemEventSubscriber::BackgroundStart});
  helper->OnBackgroundEnd.Add({this, &SystemEventSubscriber::BackgroundEnd});
  helper->OnAppClose.Add({this, &SystemEventSubscriber::Closed});
}

void SystemEventSubscriber::Launched() {
  // GeoInfo is passed without any data but still fills its optional, which matters because the
  // launch event marks all three parts as required.
  _analyticsClient->LogEvent(SystemLaunchEvent{.AppInfo = InfoOf(_analyticsClient->DefaultAppInfoProvider()),
                                               .GeoInfo = GeoInfo(),
                                               .DeviceInfo = InfoOf(_analyticsClient->DefaultDeviceInfoProvider())});
}

void SystemEventSubscriber::Paused() { _analyticsClient->LogEvent(SystemPauseStartEvent()); }

void SystemEventSubscriber::Resumed() { _analyticsClient->LogEvent(SystemPauseEndEvent()); }

void SystemEventSubscriber::BackgroundStart() { _analyticsClient->LogEvent(SystemBackgroundStartEvent()); }

void SystemEventSubscriber::BackgroundEnd() { _analyticsClient->LogEvent(SystemBackgroundEndEvent()); }

void SystemEventSubscriber::Closed() { _analyticsClient->LogEvent(SystemCloseEvent{.Reason = "Application closed."}); }

}  // namespace Ombrel::Core::Analytics::Events
