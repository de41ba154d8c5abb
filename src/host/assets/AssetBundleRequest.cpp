#include "host/assets/AssetBundleRequest.h"

#include "host/assets/BundleCache.h"

namespace Host {

static Task<Error> Fetch(Bundle bundle) { co_return co_await The<BundleCache>().Fetch(bundle).Outcome(); }

AssetBundleRequest::AssetBundleRequest(Bundle bundle) : _bundle(bundle), _fetch(Fetch(bundle)) {}

float AssetBundleRequest::Progress() const { return IsDone() ? 1 : The<BundleCache>().Progress(_bundle); }

void AssetBundleRequest::Abort() { The<BundleCache>().Abort(_bundle); }

std::string AssetBundleRequest::ErrorText() const {
  Error error = _fetch.Result();
  bool cameWhole = !error;
  error.As<Exception>([&](auto& failure) { cameWhole = failure.Inner.template Is<NoBundleException>(); });
  return cameWhole ? "" : error.Message();
}

Shared<AssetBundle> AssetBundleRequest::Open() const {
  if (_fetch.Result()) return nullptr;
  return Make<AssetBundle>(_bundle.Name, std::vector{The<BundleCache>().FolderOf(_bundle)});
}

}  // namespace Host
