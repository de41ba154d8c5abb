#pragma once
#include "backend/analytics/IDeviceInfoProvider.h"
#include "host/core/Object.h"

namespace Ombrel::Core::Analytics::Client::Device {

// The device's facts as the host has them.
class DefaultDeviceInfoProvider final : public Host::Object, public virtual IDeviceInfoProvider {
 public:
  std::string GetDeviceId() const override;
  std::string GetManufacturerName() const override;
  std::string GetDeviceType() const override;
  std::string GetDeviceName() const override;
  std::string GetDeviceModel() const override;
  std::string GetDeviceOSFamily() const override;
  std::string GetOSName() const override;
  std::string GetOSVersion() const override;
  int GetProcessorCount() const override;
  std::string GetProcessorType() const override;
  int GetSystemMemory() const override;
  std::string GetCurrentResolution() const override;
  std::string GetConnectionType() const override;
  std::string GetEngineVersion() const;
};

}  // namespace Ombrel::Core::Analytics::Client::Device
