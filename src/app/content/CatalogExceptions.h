#pragma once
#include <string>

#include "host/core/Errors.h"
#include "host/core/Text.h"

namespace Ombrel::ApplicationContentLoading::Exceptions {

struct NullOrEmptyCatalogLoadPathException : Host::Exception {
  static constexpr auto ExceptionMessage = "Can't load a catalog with a null, empty, or whitespace path.";
  NullOrEmptyCatalogLoadPathException() : Exception(ExceptionMessage) {}
};

struct CatalogLoadFailedException : Host::Exception {
  static constexpr auto ExceptionMessage = "Failed to load catalog: <color=lime>{0}</color>\n\n{1}";
  CatalogLoadFailedException(const std::string& path, const Host::Error& cause)
      : Exception(Host::Format(ExceptionMessage, path, cause.Message())) {}
};

struct NullOrEmptyCatalogUnloadPathException : Host::Exception {
  static constexpr auto ExceptionMessage = "Can't unload a catalog with a null, empty, or whitespace path.";
  NullOrEmptyCatalogUnloadPathException() : Exception(ExceptionMessage) {}
};

struct CatalogNotFoundUnloadException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "No catalog with path <color=lime>{0}</color> has been loaded, and thus can not be unloaded.";
  explicit CatalogNotFoundUnloadException(const std::string& path) : Exception(Host::Format(ExceptionMessage, path)) {}
};

}  // namespace Ombrel::ApplicationContentLoading::Exceptions
