#include "shell/activity-loading/ActivityPreloaderService.h"

#include <algorithm>

#include "host/assets/Assets.h"
#include "host/core/Log.h"
#include "shell/activity-loading/ContentRoot.h"

namespace Ombrel::ActivityPreloader::Runtime {

using namespace Host;
using ActivityRemoteLoader::Loader::ContentRoot;

static Task<Shared<Catalogue>> LoadCatalogue(std::string entry, CancelToken token) {
  try {
    co_return co_await The<Assets>().LoadCatalogue(The<ContentRoot>().WebAddressOf(entry), token);
  } catch (const OperationCancelledException&) {
    throw;
  } catch (...) {
    throw ActivityPreloaderService::CatalogLoadFailedException(The<ContentRoot>().Join(entry), Error::Current());
  }
}

static Task<> DownloadAllOf(std::vector<Shared<Catalogue>> catalogues) {
  AssetLocations locations;
  for (auto& catalogue : catalogues) std::ranges::copy(catalogue->Locations(), std::back_inserter(locations));
  if (The<Assets>().DownloadSize(locations) > 0) co_await The<Assets>().Download(locations);
}

void ActivityPreloaderService::QueueActivityForPreloading(const std::string& cid, bool prioritize) {
  if (prioritize) {
    _queuedActivityCids.remove(cid);
    _queuedActivityCids.push_front(cid);
  } else if (std::ranges::count(_queuedActivityCids, cid) == 0) {
    _queuedActivityCids.push_back(cid);
  }
  Run();
}

// After `Stop`, the old run first ends its request. What is queued until then waits for the next call.
void ActivityPreloaderService::Run() {
  if (!_preloadingTask.IsDone()) return;
  _preloading = CancelSource();
  _preloadingTask = PreloadQueuedActivities();
}

Task<> ActivityPreloaderService::PreloadQueuedActivities() {
  while (!_queuedActivityCids.empty() && !_preloading.IsCancelled()) {
    std::string cid = _queuedActivityCids.front();
    if (Error error = co_await PreloadActivity(cid).Outcome())
      Log::Error("Activity Preloader Failed for CID {0}:\n{1}", cid, error.Message());
    _queuedActivityCids.remove(cid);
  }
}

Task<> ActivityPreloaderService::PreloadActivity(std::string cid) {
  auto payload = co_await GetStartActivityPayload(cid);
  if (payload->IsLegacyGame)
    PreloadLegacyGameAssets(cid);
  else
    co_await PreloadTemplateGameAssets(payload);
}

auto ActivityPreloaderService::GetStartActivityPayload(std::string cid) -> Task<Loader::Payload> {
  auto request = _activityRemoteLoaderService->GetStartActivityPayload(cid);
  if (Error error = co_await request.Outcome()) throw StartActivityCallFailedException(error.Message());
  co_return request.Result();
}

Task<> ActivityPreloaderService::PreloadTemplateGameAssets(Loader::Payload payload) {
  auto settings = Read<std::optional<ActivitySettings>>(payload->ActivityInfo);
  if (!settings) throw MissingActivitySettingsException();
  if (!settings->CatalogUrls) throw MissingCatalogUrlsException();

  CancelToken token = _preloading;
  std::vector<Shared<Catalogue>> catalogues;
  Error error;
  try {
    for (auto& entry : *settings->CatalogUrls) catalogues.push_back(co_await LoadCatalogue(entry, token));
    token.ThrowIfCancelled();
    co_await DownloadAllOf(catalogues);
  } catch (...) {
    error = Error::Current();
  }
  for (auto& catalogue : catalogues) The<Assets>().Remove(catalogue);
  if (error) error.Throw();
}

void ActivityPreloaderService::PreloadLegacyGameAssets(const std::string& cid) {
  Log::Warning("Preloader: Preloading assets for legacy activity {0} not yet supported", cid);
}

}  // namespace Ombrel::ActivityPreloader::Runtime
