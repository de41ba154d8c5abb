#pragma once
#include <vector>

#include "backend/service-client/IServiceRequestHandler.h"
#include "host/core/Callback.h"

namespace Ombrel::Core::ServiceClient {

// The hooks that see every request of a profile: before it is sent, and when it has completed in any way.
// A hook that throws, or adds to the list that is running, fails the request.
class ServiceMiddleware : public Host::Object {
 public:
  using Hook = Host::Callback<HostWebRequest&, IServiceRequestHandler&>;

  // A negative index appends.
  void AddRequestHook(Hook hook, int index = -1);
  void AddResponseHook(Hook hook, int index = -1);

  void ProcessRequestHooks(HostWebRequest& request, IServiceRequestHandler& handler);
  void ProcessResponseHooks(HostWebRequest& request, IServiceRequestHandler& handler);

 protected:
  std::vector<Hook> _requestHooks, _responseHooks;
};

}  // namespace Ombrel::Core::ServiceClient
