#pragma once
#include <string>

#include "backend/service-client/IServiceRequestHandler.h"

namespace Ombrel::Core::ServiceClient {

// For servers of files: a GET whose body becomes one of the host's `DownloadedAssets`. It needs no arguments. Kept for
// games and tools that are built elsewhere.
class AssetRequestHandler : public Host::Object, public virtual IServiceRequestHandler {
 public:
  explicit AssetRequestHandler(std::string baseUrl) : _baseUrl(std::move(baseUrl)) {}

  Host::Shared<HostWebRequest> CreateRequest(const std::string& uri, const AnyValue& arguments,
                                             const Host::ValueType& type) override;
  void ProcessResponseInto(const HostWebRequest& request, void* result, const Host::ValueType& type) override;

 protected:
  std::string _baseUrl;
};

}  // namespace Ombrel::Core::ServiceClient
