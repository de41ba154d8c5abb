/*
 * Holds each asset twice: `Known` finds it while it lives, and `Kept` keeps it alive. Letting go
 * clears only the second, so an asset still in use elsewhere is found again and not read twice.
 * The links noted during reading are a separate map that forgetting a folder leaves as it is.
 */
#include "host/assets/LoadedAssets.h"

namespace Host {

bool LoadedAssets::Has(const Files::Path& file, const AssetFormat& format) const {
  auto entry = _entries.find({file, &format});
  return entry != _entries.end() && entry->second.Known;
}

Shared<Asset> LoadedAssets::Get(const Files::Path& file, const AssetFormat& format, const References& links) {
  auto& entry = _entries[{file, &format}];
  if (entry.Known) return entry.Kept = entry.Known;
  // Reading a file can ask for others through `links`, and so come back to this entry. The
  // reference to it outlasts such nested calls, since a map's entries don't move when others are
  // added.
  if (std::exchange(entry.IsBeingRead, true))
    throw InvalidOperationException(file.string() + " refers to itself, or to something that does");
  try {
    entry.Known = entry.Kept = format.Load(file, links);
  } catch (...) {
    entry.IsBeingRead = false;
    throw;
  }
  entry.IsBeingRead = false;
  Shared<Asset> asset = entry.Kept;  // whoever hears of it may ask for others
  Added.Raise(asset);
  return asset;
}

void LoadedAssets::LetGo() {
  for (auto& [file, entry] : _entries) entry.Kept = nullptr;
}

std::multimap<Files::Path, Ref<Asset>> LoadedAssets::InMemory() const {
  std::multimap<Files::Path, Ref<Asset>> assets;
  for (auto& [fileAndFormat, entry] : _entries)
    if (entry.Known) assets.emplace(fileAndFormat.first, entry.Known);
  return assets;
}

void LoadedAssets::Forget(const Files::Path& folder) {
  // The empty step adds a slash, so that "/a/b" doesn't also take "/a/bc".
  auto below = (folder / "").string();
  std::erase_if(_entries, [&](auto& entry) { return entry.first.first.string().starts_with(below); });
}

std::set<Files::Path> LoadedAssets::LinkedFrom(const Files::Path& file) const {
  std::set<Files::Path> reached;
  for (std::vector<Files::Path> open{file}; !open.empty();) {
    auto links = _links.find(open.back());
    open.pop_back();
    if (links == _links.end()) continue;
    // Only files not reached before are followed, so links in a circle come to an end.
    for (auto& named : links->second)
      if (reached.insert(named).second) open.push_back(named);
  }
  return reached;
}

}  // namespace Host
