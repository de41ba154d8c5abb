#pragma once
#include <stdexcept>
#include <string>

#include "host/core/Error.h"

namespace Host {

// Base of every error of the system's own.
struct Exception : std::runtime_error {
  explicit Exception(const std::string& message = "", Error inner = {})
      : runtime_error(message), Inner(std::move(inner)) {}
  Error Inner;  // what caused it, if anything
};

// clang-format off
struct ArgumentException : Exception { using Exception::Exception; };
struct ArgumentNullException : ArgumentException { using ArgumentException::ArgumentException; };
struct OutOfRangeException : ArgumentException { using ArgumentException::ArgumentException; };
struct FormatException : Exception { using Exception::Exception; };
struct InvalidCastException : Exception { using Exception::Exception; };
struct InvalidOperationException : Exception { using Exception::Exception; };
struct IOException : Exception { using Exception::Exception; };
struct KeyNotFoundException : Exception { using Exception::Exception; };
struct NotImplementedException : Exception { using Exception::Exception; };
struct NullReferenceException : Exception { using Exception::Exception; };
// clang-format on

// The use of an object after the end of the frame in which it was destroyed.
struct MissingReferenceException : NullReferenceException {
  using NullReferenceException::NullReferenceException;
};

// How a cancelled wait ends. Nobody needs to catch it: it ends the chain of awaiters without a log line.
struct OperationCancelledException : Exception {
  explicit OperationCancelledException(const std::string& message = "The operation was cancelled")
      : Exception(message) {}
};

// The same, found by asking the token.
struct TaskCancelledException : OperationCancelledException {
  explicit TaskCancelledException(const std::string& message = "Task cancelled")
      : OperationCancelledException(message) {}
};

}  // namespace Host
