#pragma once
#include <string>

#include "backend/service-client/IServiceRequestHandler.h"
#include "host/core/OrderedMap.h"

namespace Ombrel::Core::ServiceClient {

// The wire format of the learning platform. A request is a form of the arguments, as JSON in snake_case,
// and the context variables; a reply is an envelope that says "TRUE" and holds the payload, or an error.
class OmbrelApiRequestHandler : public Host::Object, public virtual IServiceRequestHandler {
 public:
  explicit OmbrelApiRequestHandler(std::string baseUrl) : _baseUrl(std::move(baseUrl)) {}

  // For all later requests. A known key keeps its place; one without a value is not sent.
  void SetContextVariable(const std::string& key, AnyValue value) { _context[key] = std::move(value); }

  Host::Shared<HostWebRequest> CreateRequest(const std::string& uri, const AnyValue& arguments,
                                             const Host::ValueType& type) override;
  void ProcessResponseInto(const HostWebRequest& request, void* result, const Host::ValueType& type) override;
  void CheckResponseSuccessful(const HostWebRequest& request) const;

 protected:
  std::string _baseUrl;
  Host::OrderedMap<std::string, AnyValue> _context;
};

}  // namespace Ombrel::Core::ServiceClient
