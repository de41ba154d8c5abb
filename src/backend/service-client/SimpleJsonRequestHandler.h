#pragma once
#include <string>

#include "backend/service-client/IServiceRequestHandler.h"

namespace Ombrel::Core::ServiceClient {

// For plain JSON services: a GET whose query holds the arguments, which are a map, and a reply without envelope. Kept
// for games and tools that are built elsewhere.
class SimpleJsonRequestHandler : public Host::Object, public virtual IServiceRequestHandler {
 public:
  explicit SimpleJsonRequestHandler(std::string baseUrl) : _baseUrl(std::move(baseUrl)) {}

  Host::Shared<HostWebRequest> CreateRequest(const std::string& uri, const AnyValue& arguments,
                                             const Host::ValueType& type) override;
  void ProcessResponseInto(const HostWebRequest& request, void* result, const Host::ValueType& type) override;
  void CheckResponseSuccessful(const HostWebRequest& request) const;

 protected:
  std::string _baseUrl;
};

}  // namespace Ombrel::Core::ServiceClient
