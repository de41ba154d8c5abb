#pragma once
#include <string>

#include "app/asset-loader/IAddressableLoader.h"
#include "host/scene/Component.h"

namespace Ombrel::AddressableLoadingFramework::Resolvers {

// A component that fills its object with one asset, which a key names.
class BaseResolver : public Host::Component {
 public:
  Host::Task<> LoadAsset() { return ActivateLoading(); }

  // Makes it load through this loader from now on.
  virtual Host::Task<> Configure(Host::Shared<Loaders::IAddressableLoader> addressableLoader) = 0;
  virtual Host::Task<> Configure(Host::Shared<Loaders::IAddressableLoader> addressableLoader,
                                 std::string addressableKey) = 0;

 protected:
  virtual Host::Task<> ActivateLoading() = 0;
};

}  // namespace Ombrel::AddressableLoadingFramework::Resolvers
