#pragma once
#include <string>

namespace Ombrel::Core::Analytics::Client::App {

// What analytics says about the app.
class IAppInfoProvider {
 public:
  virtual ~IAppInfoProvider() = default;

  virtual std::string GetAppTitle() const = 0;
  virtual std::string GetPackageName() const = 0;
  virtual std::string GetVersionName() const = 0;
  virtual std::string GetStoreName() const = 0;
  virtual std::string GetEngineVersion() const = 0;
};

}  // namespace Ombrel::Core::Analytics::Client::App
