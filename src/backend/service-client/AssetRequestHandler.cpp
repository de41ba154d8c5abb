/*
 * Fetches a file with a GET and turns the reply into an asset of the host. The type is checked
 * before the request is built, so that a wrong one costs no transfer, and again before anything is
 * written through the untyped result pointer.
 */
#include "backend/service-client/AssetRequestHandler.h"

#include "backend/service-client/Exceptions.h"
#include "backend/service-client/Replies.h"
#include "host/core/TypeName.h"
#include "host/web/DownloadedAssets.h"

using namespace Host;

namespace Ombrel::Core::ServiceClient {

static void RequireAssetType(const ValueType& type) {
  if (!DownloadedAssets::Include(type.Type))
    throw Exceptions::ServiceClientInternalException("Unsupported asset type given " + FullTypeName(type.Type));
}

Shared<HostWebRequest> AssetRequestHandler::CreateRequest(const std::string& uri, const AnyValue&,
                                                          const ValueType& type) {
  RequireAssetType(type);
  return WebRequest::Get(_baseUrl + uri);
}

void AssetRequestHandler::ProcessResponseInto(const HostWebRequest& request, void* result, const ValueType& type) {
  RequireAssetType(type);
  // Comes before the reading, so that a 404 is told as such and not as an unreadable asset.
  Replies::ThrowIfTransferFailed(request);
  Replies::Deserialize([&] { DownloadedAssets::ReadInto(result, type.Type, request); });
}

}  // namespace Ombrel::Core::ServiceClient
