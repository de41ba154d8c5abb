#pragma once
#include <map>
#include <string>

#include "backend/service-client/Exceptions.h"
#include "backend/service-client/IServiceRequestHandler.h"
#include "backend/service-client/ServiceMiddleware.h"
#include "host/tasks/Task.h"

namespace Ombrel::Core::ServiceClient {

// The app's one way to the learning platform. It knows no endpoint and no wire format: a profile's handler
// builds each request and reads its reply, and the profile's middleware sees both.
//
//   auto hub = co_await client->Request<HubPayload>("/Hub/Get/", HubArguments{.UserId = id});
class ServiceClient : public Host::Object {
 public:
  static constexpr auto DefaultProfile = "default";

  void SetHandler(const std::string& profile, Host::Shared<IServiceRequestHandler> handler);
  Host::Shared<IServiceRequestHandler> GetHandler(const std::string& profile) const;  // throws if there is none
  Host::Shared<ServiceMiddleware> GetMiddleware(const std::string& profile);          // made at first use

  // The request is under way when the call returns. Whatever goes wrong fails the task. Cancelling aborts the request.
  template <class T>
  Host::Task<T> Request(std::string resource, AnyValue arguments = {}, std::string profile = DefaultProfile,
                        Host::CancelToken token = {}) {
    auto handler = GetHandler(profile);
    auto request = handler->CreateRequest(resource, arguments, Host::ValueType::Of<T>());
    co_await Complete(request, handler, GetMiddleware(profile), token);
    co_return handler->template ProcessResponse<T>(*request);
  }

 protected:
  std::map<std::string, Host::Shared<IServiceRequestHandler>> _handlers;
  std::map<std::string, Host::Shared<ServiceMiddleware>> _middlewares;

 private:
  static Host::Task<> Complete(Host::Shared<HostWebRequest> request, Host::Shared<IServiceRequestHandler> handler,
                               Host::Shared<ServiceMiddleware> middleware, Host::CancelToken token);
};

}  // namespace Ombrel::Core::ServiceClient
