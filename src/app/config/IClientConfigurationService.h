#pragma once
#include <string>

namespace Ombrel::KeldraClientInfoConfiguration::ClientConfiguration::Runtime {

// Who the client is and which servers it talks to.
class IClientConfigurationService {
 public:
  virtual ~IClientConfigurationService() = default;

  virtual std::string GetBaseUrl() const = 0;
  virtual std::string GetCDNUrl() const = 0;
  virtual std::string GetLegacyCDNUrl() const = 0;
  virtual std::string GetAppName() const = 0;
  virtual std::string GetVersion() const = 0;
  virtual std::string GetLocale() const = 0;
  virtual std::string GetPlatform() const = 0;
  virtual int GetTargetFramerate() const = 0;
};

}  // namespace Ombrel::KeldraClientInfoConfiguration::ClientConfiguration::Runtime
