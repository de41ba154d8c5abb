/*
 * Finds a profile's handler and middleware and takes a request through its hooks and the transfer.
 * Reading the reply is left to the caller, after the response hooks have run.
 */
#include "backend/service-client/ServiceClient.h"

#include "host/frame/Standstill.h"

using namespace Host;

namespace Ombrel::Core::ServiceClient {

void ServiceClient::SetHandler(const std::string& profile, Shared<IServiceRequestHandler> handler) {
  _handlers[profile] = std::move(handler);
}

Shared<IServiceRequestHandler> ServiceClient::GetHandler(const std::string& profile) const {
  auto found = _handlers.find(profile);
  if (found == _handlers.end())
    throw Exceptions::ServiceClientInternalException("No handler configured for this profile: " + profile);
  return found->second;
}

Shared<ServiceMiddleware> ServiceClient::GetMiddleware(const std::string& profile) {
  auto& middleware = _middlewares[profile];
  if (!middleware) middleware = Make<ServiceMiddleware>();
  return middleware;
}

// The pointers are taken by value, so the coroutine keeps request, handler and middleware alive
// while it waits, even if the profile gets another handler.
Task<> ServiceClient::Complete(Shared<HostWebRequest> request, Shared<IServiceRequestHandler> handler,
                               Shared<ServiceMiddleware> middleware, CancelToken token) {
  token.ThrowIfCancelled();
  // Before Send, so that hooks can still change the request.
  middleware->ProcessRequestHooks(*request, *handler);
  request->Send();
  try {
    co_await Unheld{Until([request] { return request->IsDone(); }, token)};
  } catch (const OperationCancelledException&) {
    // The rethrow skips the response hooks, so they don't see a cancelled request.
    request->Abort();
    throw;
  }
  middleware->ProcessResponseHooks(*request, *handler);
}

}  // namespace Ombrel::Core::ServiceClient
