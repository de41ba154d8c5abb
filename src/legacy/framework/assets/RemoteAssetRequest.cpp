#include "legacy/framework/assets/RemoteAssetRequest.h"

#include <filesystem>

#include "host/core/Text.h"

using namespace Host;

namespace Ombrel::AssetServices::V1::Core {

RemoteAssetRequest RemoteAssetRequest::OfFile(const std::string& path) {
  RemoteAssetRequest request("file://" +
                             Replace(Address::Escape(std::filesystem::absolute(path).string()), "%2F", "/"));
  request.IsLocalFile = true;
  return request;
}

}  // namespace Ombrel::AssetServices::V1::Core
