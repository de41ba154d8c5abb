#pragma once
#include <string>

#include "legacy/promises/IPromise.h"

namespace Ombrel::Keldra::Reading {

// The start-up of the legacy side, and who it says it is. The app that hosts the games implements it.
class IAppSetup {
 public:
  virtual ~IAppSetup() = default;

  virtual std::string ApiHostUrl() const = 0;
  virtual void SetApiHostUrl(std::string value) = 0;
  virtual std::string Environment() const = 0;  // as the resource enumeration names it
  virtual void SetEnvironment(std::string value) = 0;

  virtual void Setup() = 0;
  virtual IPromise<> Start() = 0;
  virtual void Exit() = 0;
  virtual void CrashToHomePage() = 0;

  virtual std::string GetUserAgent() const = 0;
  virtual std::string GetUserToken() const = 0;
  virtual std::string GetKeldraApplicationName() const = 0;
  virtual std::string GetKeldraClientVersion() const = 0;
  virtual std::string GetPlatform() const = 0;
  virtual std::string GetTrackingCookie() const = 0;
  virtual std::string GetFormattedAppVersion() const = 0;
};

}  // namespace Ombrel::Keldra::Reading
