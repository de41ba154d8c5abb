/*
 * Keeps two ordered lists of hooks, one for requests and one for responses. Both are filled and
 * run by the same two functions, so the rules for places and for changes during a run are the
 * same.
 */
#include "backend/service-client/ServiceMiddleware.h"

#include "host/core/Text.h"

using namespace Host;

namespace Ombrel::Core::ServiceClient {

using Hooks = std::vector<ServiceMiddleware::Hook>;

static void Insert(Hooks& hooks, ServiceMiddleware::Hook hook, int index) {
  // The signed size matters: against an unsigned one, -1 would count as huge and be refused. An
  // index equal to the size appends.
  if (index > std::ssize(hooks))
    throw OutOfRangeException(Format("There is no place {0} among {1} hooks", index, hooks.size()));
  hooks.insert(index < 0 ? hooks.end() : hooks.begin() + index, std::move(hook));
}

static void Run(const Hooks& hooks, HostWebRequest& request, IServiceRequestHandler& handler) {
  // A copy, because adding to the vector may move its elements while one of them is running.
  const Hooks running = hooks;
  for (auto& hook : running) {
    hook(request, handler);
    // Checked after each hook, so the later ones are skipped. The added hook stays in the list for
    // the next request.
    if (hooks.size() != running.size())
      throw InvalidOperationException("A hook was added while the hooks were running");
  }
}

void ServiceMiddleware::AddRequestHook(Hook hook, int index) { Insert(_requestHooks, std::move(hook), index); }

void ServiceMiddleware::AddResponseHook(Hook hook, int index) { Insert(_responseHooks, std::move(hook), index); }

void ServiceMiddleware::ProcessRequestHooks(HostWebRequest& request, IServiceRequestHandler& handler) {
  Run(_requestHooks, request, handler);
}

void ServiceMiddleware::ProcessResponseHooks(HostWebRequest& request, IServiceRequestHandler& handler) {
  Run(_responseHooks, request, handler);
}

}  // namespace Ombrel::Core::ServiceClient
