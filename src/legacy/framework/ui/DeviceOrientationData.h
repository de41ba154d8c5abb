#pragma once
#include <set>

#include "host/window/Screen.h"

namespace Ombrel::UIServices::V1 {
namespace Core {

// The ways in which the device may be held, and the one to turn to from any other.
struct DeviceOrientationData {
  Host::Orientation Orientation;
  bool AutoRotateLeft, AutoRotateRight;  // landscape
  bool AutoRotateTop, AutoRotateBottom;  // portrait, and upside down

  std::set<Host::Orientation> Allowed() const;
  bool operator==(const DeviceOrientationData&) const = default;
};

// Makes the usual choices. Each stays with the present orientation if it allows that.
class DeviceOrientationDataFactory final : public Host::Object {
 public:
  DeviceOrientationData Create(Host::Orientation orientation, bool autorotateLeft, bool autorotateRight,
                               bool autorotateTop, bool autorotateBottom) const;
  DeviceOrientationData CreateUnrestricted() const;
  DeviceOrientationData CreateHorizontalOnly() const;
  DeviceOrientationData CreateVerticalOnly() const;
};

}  // namespace Core

namespace Interfaces {
using IDeviceOrientationData = Core::DeviceOrientationData;
using IDeviceOrientationDataFactory = Core::DeviceOrientationDataFactory;
}  // namespace Interfaces

}  // namespace Ombrel::UIServices::V1
