#pragma once
#include <any>
#include <string>
#include <vector>

#include "host/core/Callback.h"
#include "host/web/DownloadedAssets.h"

namespace Ombrel::AssetServices::V1 {
namespace Core {

// What a finished download holds: text or bytes, or one of the host's `DownloadedAssets`.
template <class T>
struct RemoteAssetResponse {
  void Initialize(const Host::WebRequest& download) {
    Error = download.ErrorText();
    if constexpr (std::is_same_v<T, std::string>)
      Asset = download.Body();
    else if (download.Succeeded() && Host::DownloadedAssets::Include(typeid(T)))
      Host::DownloadedAssets::ReadInto(&Asset, typeid(T), download);
  }

  T Asset{};
  std::string Error;
};

}  // namespace Core

namespace Interfaces {
template <class T>
using IRemoteAssetResponse = Core::RemoteAssetResponse<T>;
template <class T>
using RemoteAssetHandler = Host::Callback<const IRemoteAssetResponse<T>&, const std::vector<std::any>&>;
}  // namespace Interfaces

}  // namespace Ombrel::AssetServices::V1
