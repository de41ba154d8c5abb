#include "host/assets/Assets.h"

#include <algorithm>
#include <unordered_map>

#include "host/assets/BundleCache.h"
#include "host/assets/LoadedAssets.h"
#include "host/assets/Resources.h"
#include "host/frame/Application.h"
#include "host/frame/Standstill.h"
#include "host/scene/Scenes.h"
#include "host/web/Address.h"
#include "host/web/WebRequest.h"

namespace Host {

static Task<Shared<Catalogue>> FetchCatalogue(std::string address, CancelToken token) {
  auto copy = The<Application>().CacheFolder / "catalogues" / Format("{0:08x}.json", Bundle::Checksum(address));
  auto request = WebRequest::Get(address);
  if (Error error = co_await request->Fetch(token).Outcome()) {
    bool isOffline = !token.IsCancelled() && request->Result() == WebResult::ConnectionError;
    if (!isOffline || !Files::Exists(copy)) error.Throw();
    co_return Catalogue::Parse(address, Files::Read(copy));
  }
  auto catalogue = Catalogue::Parse(address, request->Body());
  Guarded([&] {
    if (!Files::Exists(copy) || Files::Read(copy) != request->Body()) Files::Replace(copy, request->Body());
  });
  co_return catalogue;
}

static Task<Shared<Catalogue>> ReadCatalogue(std::string address, CancelToken token) {
  co_await NextFrame(token);
  co_return Catalogue::Parse(address, Files::Read(Address::FileAt(address)));
}

static std::vector<Bundle> MissingBundles(const AssetLocations& locations) {
  std::map<std::pair<std::string, std::uint32_t>, Bundle> needed;
  for (auto& location : locations)
    for (auto& bundle : location.Bundles()) needed.try_emplace({bundle.Name, bundle.Crc}, bundle);
  std::vector<Bundle> missing;
  for (auto& [name, bundle] : needed)
    if (!The<BundleCache>().Has(bundle)) missing.push_back(bundle);
  return missing;
}

static float ProgressOf(const std::vector<Bundle>& bundles) {
  double come = 0, all = 0;
  for (auto& bundle : bundles) {
    come += The<BundleCache>().Progress(bundle) * static_cast<double>(bundle.Size);
    all += static_cast<double>(bundle.Size);
  }
  return all > 0 ? static_cast<float>(come / all) : 0;
}

// Waits for all, so that a server that is gone gives one error and not one for each.
static Task<> FetchAll(std::vector<Bundle> bundles) {
  std::vector<Task<>> fetches;
  for (auto& bundle : bundles) fetches.push_back(The<BundleCache>().Fetch(bundle));
  Error first;
  for (std::size_t i = 0; i < bundles.size(); ++i) {
    Error error = co_await fetches[i].Outcome();
    if (!error) The<BundleCache>().ClearOtherVersions(bundles[i]);
    if (!first) first = error;
  }
  if (first) first.Throw();
}

Assets::Assets() { The<Frames>().On(Phase::Outside).Add({this, &Assets::GiveTurns}); }

Task<Shared<Catalogue>> Assets::LoadCatalogue(std::string address, CancelToken token) {
  auto parsed = Address::TryParse(address);
  auto load = parsed && parsed->IsWeb() ? FetchCatalogue(address, token) : ReadCatalogue(address, token);
  Shared<Catalogue> catalogue = co_await load;
  Add(catalogue);
  co_return catalogue;
}

void Assets::Add(const Shared<const Catalogue>& catalogue) {
  if (!catalogue) throw ArgumentNullException("There is no catalogue to add");
  if (!Contains(catalogue)) _catalogues.push_back(catalogue);
}

void Assets::Remove(const Shared<const Catalogue>& catalogue) { std::erase(_catalogues, Shared(catalogue)); }

bool Assets::Contains(const Shared<const Catalogue>& catalogue) const {
  return std::find(_catalogues.begin(), _catalogues.end(), catalogue) != _catalogues.end();
}

std::vector<Shared<const Catalogue>> Assets::AllCatalogues() const {
  auto all = The<Resources>().Catalogues();
  all.insert(all.end(), _catalogues.begin(), _catalogues.end());
  return all;
}

AssetLocation Assets::Locate(const std::string& key, const TypeInfo& type) const {
  return Catalogue::Locate(AllCatalogues(), key, type);
}

// A file that two catalogues list is answered once. Thousands may be asked, so only those of one key are compared.
AssetLocations Assets::Locate(const Labels& labels, MergeMode mode, const TypeInfo& type) const {
  AssetLocations found;
  std::unordered_multimap<std::string_view, std::size_t> byKey;
  auto isKnown = [&](auto& location) {
    auto [first, last] = byKey.equal_range(location.PrimaryKey());
    return std::any_of(first, last, [&](auto& each) { return found[each.second].File() == location.File(); });
  };
  auto all = AllCatalogues();
  for (auto catalogue = all.rbegin(); catalogue != all.rend(); ++catalogue)
    for (auto& location : (*catalogue)->Locations()) {
      if (!location.Carries(labels, mode) || !location.Gives(type) || isKnown(location)) continue;
      byKey.emplace(location.PrimaryKey(), found.size());
      found.push_back(std::move(location));
    }
  return found;
}

AssetHandle Assets::Load(const std::string& key, const TypeInfo& type) {
  if (auto location = Locate(key, type)) return Load(location, type);
  TaskSource<Shared<Asset>> unknown;
  unknown.Fail(UnknownKeyException(key, type));
  return Remember(unknown.Task());
}

AssetHandle Assets::Load(const AssetLocation& location, const TypeInfo& type) {
  return Remember(Read(location, &type));
}

AssetHandle Assets::Remember(Task<Shared<Asset>> load) { return _handles.emplace_back(AssetHandle(std::move(load))); }

Task<Shared<Asset>> Assets::Read(AssetLocation location, const TypeInfo* type) {
  if (!location.IsInMemory(*type)) {
    int begunIn = The<Standstill>().Number();
    co_await FetchAll(MissingBundles({location}));
    co_await _turns.emplace_back().Task();
    co_await Until([begunIn] { return !The<Standstill>().HoldsWhatBeganIn(begunIn); });
  }
  co_return location.Read(*type);
}

// Also to loads that these start, so that a chain of small ones does not take a frame for each.
void Assets::GiveTurns() {
  for (int reads = 0; reads < ReadsPerFrame && !_turns.empty(); ++reads) {
    auto turn = _turns.front();
    _turns.pop_front();
    turn.Complete();
  }
}

std::vector<AssetHandle> Assets::HandlesOf(const Asset& asset) const {
  std::vector<AssetHandle> found;
  std::copy_if(_handles.begin(), _handles.end(), std::back_inserter(found), [&](const AssetHandle& handle) {
    return handle.IsValid() && handle.IsDone() && !handle.Failure() && handle.Result().Get() == &asset;
  });
  return found;
}

int Assets::LoadCount(const Asset& asset) const { return static_cast<int>(HandlesOf(asset).size()); }

void Assets::Release(const Asset& asset) {
  if (auto handles = HandlesOf(asset); !handles.empty()) handles.back().Release();
}

Task<> Assets::UnloadUnused() {
  std::erase_if(_handles, [](auto& handle) { return !handle.IsValid(); });
  The<LoadedAssets>().LetGo();
  co_await NextFrame();
}

std::uint64_t Assets::DownloadSize(const AssetLocations& locations) const {
  std::uint64_t size = 0;
  for (auto& bundle : MissingBundles(locations)) size += bundle.Size;
  return size;
}

Task<> Assets::Download(AssetLocations locations, Progress progress, CancelToken token) {
  token.ThrowIfCancelled();
  progress(0);
  auto bundles = MissingBundles(locations);
  auto all = FetchAll(bundles);
  while (!all.IsDone()) {
    co_await NextFrame(token);
    if (!all.IsDone()) progress(ProgressOf(bundles));
  }
  all.Result();
  progress(1);
}

Task<> Assets::OpenScene(std::string key, Progress progress, CancelToken token) {
  progress(0);
  auto handle = Load<SceneTemplate>(key);
  auto load = handle.Loaded<SceneTemplate>(token);
  handle.Release();
  Shared<SceneTemplate> scene = co_await load;
  co_await NextFrame(token);  // whoever asked may be part of the scene that goes
  The<Scenes>().Open(*scene);
  progress(1);
}

}  // namespace Host
