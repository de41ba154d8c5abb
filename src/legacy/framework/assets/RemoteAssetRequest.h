#pragma once
#include <string>
#include <string_view>

#include "host/web/Address.h"

namespace Ombrel::AssetServices::V1 {
namespace Core {

// Which file is wanted. The two cache fields are carried for callers; the service doesn't read them.
struct RemoteAssetRequest {
  explicit RemoteAssetRequest(Host::Address uri) : Uri(std::move(uri)) {}
  explicit RemoteAssetRequest(std::string_view url) : Uri(url) {}  // an AddressException if it is not absolute

  // A picture or sound on this device. No "file:" address is read unless it was made here.
  static RemoteAssetRequest OfFile(const std::string& path);

  Host::Address Uri;
  bool IsLocalFile = false;
  bool UseCache = false;
  int CacheVersion = 0;
};

}  // namespace Core

namespace Interfaces {
using IRemoteAssetRequest = Core::RemoteAssetRequest;
}

}  // namespace Ombrel::AssetServices::V1
