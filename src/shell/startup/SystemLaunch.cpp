#include "shell/startup/SystemLaunch.h"

#include "backend/analytics/DefaultDeviceInfoProvider.h"
#include "host/device/Device.h"
#include "host/frame/Application.h"

namespace Ombrel::Shell {

using namespace Host;

using namespace Core::Analytics::Events::Generic::System;

SystemLaunchEvent DescribeSystemLaunch() {
  auto& app = The<Application>();
  auto& device = The<Device>();
  return {
      .AppInfo = AppInfo{.AppName = app.ProductName,
                         .AppStore = NameOf(device.Platform),
                         .AppVersion = app.Version,
                         .EngineVersion = std::string(Application::HostVersion)},
      .GeoInfo = GeoInfo{"", "", "", "", "", "", "", "", "", "", "", ""},
      .DeviceInfo =
          DeviceInfo{.DeviceType = NameOf(device.Kind),
                     .DeviceModel = device.Model,
                     .DeviceUUID = device.Id(),
                     .DeviceName = device.Name,
                     .OperatingSystem = device.System,
                     .OperatingSystemFamily = NameOf(device.Family),
                     .ProcessorCount = device.ProcessorCount,
                     .ProcessorType = device.Processor,
                     .SystemMemory = device.MemoryInMegabytes,
                     .Resolution = Core::Analytics::Client::Device::DefaultDeviceInfoProvider().GetCurrentResolution(),
                     .ConnectionType = NameOf(device.Reachability),
                     .BrowserName = "",
                     .BrowserVersion = "",
                     .UserAgent = ""},
  };
}

}  // namespace Ombrel::Shell
