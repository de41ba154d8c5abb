#pragma once
#include <string>

#include "backend/AnyValue.h"
#include "host/web/WebRequest.h"

namespace Ombrel::Core::ServiceClient {

using HostWebRequest = Host::WebRequest;

// The wire format of one profile: how a request is built and how its reply is read.
class IServiceRequestHandler {
 public:
  virtual ~IServiceRequestHandler() = default;

  // Not yet sent. `type` is that of the result which the caller expects.
  virtual Host::Shared<HostWebRequest> CreateRequest(const std::string& uri, const AnyValue& arguments,
                                                     const Host::ValueType& type) = 0;

  // The result of a completed request; throws if there is none.
  template <class T>
  T ProcessResponse(const HostWebRequest& request) {
    T result{};
    ProcessResponseInto(request, &result, Host::ValueType::Of<T>());
    return result;
  }
  virtual void ProcessResponseInto(const HostWebRequest& request, void* result, const Host::ValueType& type) = 0;
};

}  // namespace Ombrel::Core::ServiceClient
