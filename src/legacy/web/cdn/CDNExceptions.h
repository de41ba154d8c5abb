#pragma once
#include "host/web/Address.h"
#include "legacy/web/cdn/CDNRequest.h"

namespace Ombrel::CDNServices::V1::Exceptions {

// Neither the manifest nor any that it includes has the key.
struct ManifestValueMissingException : Host::Exception {
  using Exception::Exception;
};

// An asset can't be cached, because its manifest has no checksum for it.
struct MissingChecksumException : Host::Exception {
  using Exception::Exception;
};

// A picture could not be loaded.
struct InvalidAssetException : Host::Exception {
  explicit InvalidAssetException(Core::CDNRequest cdnRequest) : CdnRequest(std::move(cdnRequest)) {}
  Core::CDNRequest CdnRequest;
};

// The file is no bundle, or its checksum no number.
struct InvalidBundleException : Host::Exception {
  explicit InvalidBundleException(std::string fileUri) : FileUri(std::move(fileUri)) {}
  std::string FileUri;
};

// A bundle could not be loaded.
struct AssetBundleLoadException : Host::Exception {
  AssetBundleLoadException() = default;
};

}  // namespace Ombrel::CDNServices::V1::Exceptions
