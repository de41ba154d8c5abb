#pragma once
#include "host/core/Errors.h"

namespace Ombrel::Promises::V1::Core::Exceptions {

// A promise was used wrongly, or its work was given up.
struct PromiseException : Host::Exception {
  using Exception::Exception;
};

// With this the owner of a piece of work fails its promise after a cancel request.
struct PromiseCanceledException : PromiseException {
  PromiseCanceledException() = default;
};

}  // namespace Ombrel::Promises::V1::Core::Exceptions
