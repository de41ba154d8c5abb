#pragma once
#include <string>

#include "host/device/Device.h"

namespace Ombrel {
namespace Keldra::Reading::Utilities {

// Tells how much a device can be asked to do.
class QualitySettings final : public Host::Object {
 public:
  bool IsLowEndDevice() const {
    auto& device = Host::The<Host::Device>();
    return device.Platform == Host::Platform::Android && device.MemoryInMegabytes < AmpleMegabytes;
  }
  std::string GetVideoQualitySuffix() const { return IsLowEndDevice() ? "" : "_HD"; }

 private:
  static constexpr int AmpleMegabytes = 2501;
};

using IQualitySettings = QualitySettings;

}  // namespace Keldra::Reading::Utilities

using Keldra::Reading::Utilities::IQualitySettings;

}  // namespace Ombrel
