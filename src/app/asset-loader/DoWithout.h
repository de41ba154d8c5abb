#pragma once
#include "host/core/Log.h"
#include "host/tasks/Task.h"

namespace Ombrel::AddressableLoadingFramework::Loaders {

// For a clip or a picture that a story can go on without: a failed load is logged, and gives none. A cancellation still
// ends the caller.
template <class T>
Host::Task<T> DoWithout(Host::Task<T> load) {
  Host::Error error = co_await load.Outcome();
  if (error.template Is<Host::OperationCancelledException>()) error.Throw();
  if (error) Host::Log::Exception(error);
  if constexpr (!std::is_void_v<T>) co_return error ? T() : load.Result();
}

}  // namespace Ombrel::AddressableLoadingFramework::Loaders
