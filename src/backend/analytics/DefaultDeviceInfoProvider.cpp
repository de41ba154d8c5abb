#include "backend/analytics/DefaultDeviceInfoProvider.h"

#include <cmath>

#include "host/core/Text.h"
#include "host/device/Device.h"
#include "host/frame/Application.h"
#include "host/types/Enums.h"
#include "host/window/Screen.h"

using namespace Host;

namespace Ombrel::Core::Analytics::Client::Device {

static Host::Device& Machine() { return The<Host::Device>(); }

static std::string HandheldType() {
  constexpr double SmallestTabletInInches = 7;
  auto& screen = The<Screen>();
  auto size = screen.Size();
  double diagonal = std::sqrt(size.y * size.y + size.x * size.x);
  return screen.Dpi != 0 && diagonal / screen.Dpi < SmallestTabletInInches ? "phone" : "tablet";
}

std::string DefaultDeviceInfoProvider::GetDeviceId() const { return Machine().Id(); }

std::string DefaultDeviceInfoProvider::GetManufacturerName() const { return Machine().Model; }

std::string DefaultDeviceInfoProvider::GetDeviceType() const {
  switch (Machine().Kind) {
    case DeviceKind::Handheld:
      return HandheldType();
    case DeviceKind::Console:
      return "console";
    case DeviceKind::Desktop:
      return "desktop";
    default:
      return "unidentified";
  }
}

std::string DefaultDeviceInfoProvider::GetDeviceName() const { return Machine().Name; }

std::string DefaultDeviceInfoProvider::GetDeviceModel() const { return Machine().Model; }

std::string DefaultDeviceInfoProvider::GetDeviceOSFamily() const { return NameOf(Machine().Family); }

std::string DefaultDeviceInfoProvider::GetOSName() const { return Machine().System; }

std::string DefaultDeviceInfoProvider::GetOSVersion() const { return Machine().System; }

int DefaultDeviceInfoProvider::GetProcessorCount() const { return Machine().ProcessorCount; }

std::string DefaultDeviceInfoProvider::GetProcessorType() const { return Machine().Processor; }

int DefaultDeviceInfoProvider::GetSystemMemory() const { return Machine().MemoryInMegabytes; }

std::string DefaultDeviceInfoProvider::GetCurrentResolution() const {
  return Format("{0} x {1} @ {2}Hz", The<Screen>().Width(), The<Screen>().Height(), Machine().RefreshRate);
}

std::string DefaultDeviceInfoProvider::GetConnectionType() const {
  switch (Machine().Reachability) {
    case Reachability::NotReachable:
      return "Not Reachable";
    case Reachability::CarrierNetwork:
      return "Mobile Data Network";
    case Reachability::LocalNetwork:
      return "Local Area Network";
    default:
      return "Undefined.";
  }
}

std::string DefaultDeviceInfoProvider::GetEngineVersion() const { return std::string(Application::HostVersion); }

}  // namespace Ombrel::Core::Analytics::Client::Device
