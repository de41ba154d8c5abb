#pragma once
#include <string>

// The classes into which the screen service sorts devices.
namespace Ombrel::UIServices::V1 {
namespace Core {

struct DeviceFormFactor {
  std::string Name;
  float MaxEdgeLength = 0;  // of the screen's longer edge, in inches
};

struct DeviceQuality {
  std::string Name;
  float MaxPixelDensity = 0;
};

namespace DeviceFormNames {
inline constexpr char Phone[] = "phone", Tablet[] = "tablet", Desktop[] = "desktop";
}

namespace DeviceQualityNames {
inline constexpr char SD[] = "sd", HD[] = "hd", HD2X[] = "hd2x", HD3X[] = "hd3x", HD4X[] = "hd4x";
}

}  // namespace Core

namespace Interfaces {
using IDeviceFormFactor = Core::DeviceFormFactor;
using IDeviceQuality = Core::DeviceQuality;
}  // namespace Interfaces

}  // namespace Ombrel::UIServices::V1
