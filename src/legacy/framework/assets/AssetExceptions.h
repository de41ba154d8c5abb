#pragma once
#include <optional>
#include <string>

#include "host/core/Errors.h"
#include "host/web/Address.h"

namespace Ombrel::AssetServices::V1::Exceptions {

// Something went wrong with a remote asset, whose address it may know.
struct AssetException : Host::Exception {
  AssetException() = default;
  using Exception::Exception;
  explicit AssetException(Host::Address uri, const std::string& message = "", Host::Error inner = {})
      : Exception(message, std::move(inner)), Uri(std::move(uri)) {}

  std::optional<Host::Address> Uri;
};

// The download failed.
struct AssetRequestFailedException : AssetException {
  using AssetException::AssetException;
};

// The server answered 404.
struct MissingAssetException : AssetRequestFailedException {
  using AssetRequestFailedException::AssetRequestFailedException;
};

// The bytes arrived, but are not that kind of asset.
struct AssetProcessingException : AssetException {
  using AssetException::AssetException;
};

}  // namespace Ombrel::AssetServices::V1::Exceptions
