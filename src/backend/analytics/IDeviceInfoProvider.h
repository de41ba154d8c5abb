#pragma once
#include <string>

namespace Ombrel::Core::Analytics::Client::Device {

// What analytics says about the device.
class IDeviceInfoProvider {
 public:
  virtual ~IDeviceInfoProvider() = default;

  virtual std::string GetDeviceId() const = 0;
  virtual std::string GetManufacturerName() const = 0;
  virtual std::string GetDeviceType() const = 0;
  virtual std::string GetDeviceName() const = 0;
  virtual std::string GetDeviceModel() const = 0;
  virtual std::string GetDeviceOSFamily() const = 0;
  virtual std::string GetOSName() const = 0;
  virtual std::string GetOSVersion() const = 0;
  virtual int GetProcessorCount() const = 0;
  virtual std::string GetProcessorType() const = 0;
  virtual int GetSystemMemory() const = 0;  // in megabytes
  virtual std::string GetCurrentResolution() const = 0;
  virtual std::string GetConnectionType() const = 0;
};

}  // namespace Ombrel::Core::Analytics::Client::Device
