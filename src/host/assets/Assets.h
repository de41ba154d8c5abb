#pragma once
#include <deque>
#include <string>
#include <vector>

#include "host/assets/AssetHandle.h"
#include "host/assets/Catalogue.h"
#include "host/core/Callback.h"
#include "host/frame/Facility.h"

namespace Host {

// Finds and loads assets, those of the catalogues that were added and the built-in ones. Where several
// have one key, the catalogue that came last wins.
//
//   AssetHandle handle = The<Assets>().Load<Sprite>("frog");
//   Shared<Sprite> frog = co_await handle.Loaded<Sprite>(token);
//   handle.Release();
class Assets final : public Facility {
 public:
  using Progress = Callback<float>;  // hears 0, then what it comes to each frame, and 1 if all went well
  static constexpr int ReadsPerFrame = 32;

  Assets();

  // Reads the catalogue at that web address or file and adds it: each time another object. When no answer
  // comes from the web, the copy of the last time serves.
  Task<Shared<Catalogue>> LoadCatalogue(std::string address, CancelToken token = {});
  void Add(const Shared<const Catalogue>& catalogue);
  void Remove(const Shared<const Catalogue>& catalogue);
  bool Contains(const Shared<const Catalogue>& catalogue) const;
  const std::vector<Shared<const Catalogue>>& Catalogues() const { return _catalogues; }  // the added ones

  AssetLocation Locate(const std::string& key, const TypeInfo& type = TypeInfo::Of<Asset>()) const;  // or none
  AssetLocations Locate(const Labels& labels, MergeMode mode, const TypeInfo& type = TypeInfo::Of<Asset>()) const;

  // Downloads what it needs and reads it at the beginning of a frame; one that is in memory is done at once.
  // The asset stays until the handle is released. An unknown key fails the load with UnknownKeyException.
  template <class T, class KeyOrLocation>
  AssetHandle Load(const KeyOrLocation& which) {
    return Load(which, TypeInfo::Of<T>());
  }
  AssetHandle Load(const std::string& key, const TypeInfo& type);
  AssetHandle Load(const AssetLocation& location, const TypeInfo& type);
  int LoadCount(const Asset& asset) const;  // its valid handles
  void Release(const Asset& asset);         // one of them
  Task<> UnloadUnused();                    // what no handle, field or component holds goes with this frame

  // Of the bundles that these need and the cache lacks. Cancelling ends the wait; the downloads go on.
  std::uint64_t DownloadSize(const AssetLocations& locations) const;
  Task<> Download(AssetLocations locations, Progress progress = nullptr, CancelToken token = {});

  // Loads the scene and opens it in place of the current one, which stays if the load fails.
  Task<> OpenScene(std::string key, Progress progress = nullptr, CancelToken token = {});

 private:
  std::vector<Shared<const Catalogue>> AllCatalogues() const;
  AssetHandle Remember(Task<Shared<Asset>> load);
  std::vector<AssetHandle> HandlesOf(const Asset& asset) const;
  Task<Shared<Asset>> Read(AssetLocation location, const TypeInfo* type);
  void GiveTurns();

  std::vector<Shared<const Catalogue>> _catalogues;
  std::vector<AssetHandle> _handles;
  std::deque<TaskSource<>> _turns;  // of the loads that wait to be read
};

}  // namespace Host
