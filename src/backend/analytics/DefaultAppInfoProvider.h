#pragma once
#include "backend/analytics/IAppInfoProvider.h"
#include "host/core/Object.h"

namespace Ombrel::Core::Analytics::Client::App {

// The app's facts as the host has them.
class DefaultAppInfoProvider final : public Host::Object, public virtual IAppInfoProvider {
 public:
  std::string GetAppTitle() const override;
  std::string GetPackageName() const override;
  std::string GetVersionName() const override;
  std::string GetStoreName() const override;
  std::string GetEngineVersion() const override;
};

}  // namespace Ombrel::Core::Analytics::Client::App
