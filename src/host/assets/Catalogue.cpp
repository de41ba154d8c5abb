#include "host/assets/Catalogue.h"

#include <algorithm>

#include "host/assets/AssetFormat.h"
#include "host/assets/ContentFolders.h"
#include "host/core/Text.h"
#include "host/looks/SpriteSheet.h"
#include "host/web/Address.h"

namespace Host {

void CatalogueFile::PackedBundle::Describe(Description<PackedBundle>& d) {
  d.Field("crc", &PackedBundle::Crc).Required().Field("size", &PackedBundle::Size).Required();
}

void CatalogueFile::Describe(Description<CatalogueFile>& d) {
  d.Field("bundles", &CatalogueFile::Bundles).Required().Field("assets", &CatalogueFile::Assets).Required();
}

std::string CatalogueFile::BundlePath(const std::string& name, std::uint32_t crc) {
  return Format("bundles/{0}-{1:08x}.bundle", Address::Escape(name), crc);
}

// Up to and with its last slash.
static std::string_view FolderOf(std::string_view path) { return path.substr(0, path.rfind('/') + 1); }

// In the cache a bundle's name says where it is from: two catalogues may each have a "sounds".
static std::map<std::string, Bundle> BundlesOf(const CatalogueFile& file, const std::string& address) {
  auto home = std::string(FolderOf(std::string_view(address).substr(0, address.find('?'))));
  std::map<std::string, Bundle> bundles;
  for (auto& [name, packed] : file.Bundles)
    bundles[name] = {.Address = home + CatalogueFile::BundlePath(name, packed.Crc),
                     .Name = Format("{0}-{1:08x}", name, Bundle::Checksum(home)),
                     .Crc = packed.Crc,
                     .Size = static_cast<std::uint64_t>(std::max<std::int64_t>(packed.Size, 0))};
  return bundles;
}

Shared<Catalogue> Catalogue::OfFolders(const std::vector<Files::Path>& folders) {
  return Make<Catalogue>(folders.at(0).string(), ContentFolders(folders).Entries);
}

Shared<Catalogue> Catalogue::Parse(const std::string& address, std::string_view text) {
  const JsonRules rules;
  JsonReader reader(rules, address);
  CatalogueFile file;
  reader.ReadFields(&file, TypeInfo::Of<CatalogueFile>(), ParseJson(text, address));

  auto isPacked = [&](auto& name) { return file.Bundles.contains(name); };
  std::vector<CatalogueEntry> entries;
  for (auto& entry : file.Assets) {
    if (entry.Bundles.empty() || !std::all_of(entry.Bundles.begin(), entry.Bundles.end(), isPacked))
      reader.Fail(Format("\"{0}\" lacks a bundle", entry.Path));
    auto key = AssetFormat::NameOf(entry.Path);
    if (!key) continue;  // a kind that a later version of the app knows
    entry.Key = *key;
    entries.push_back(std::move(entry));
  }
  return Make<Catalogue>(address, std::move(entries), BundlesOf(file, address));
}

Catalogue::Catalogue(std::string id, std::vector<CatalogueEntry> entries, std::map<std::string, Bundle> bundles)
    : _id(std::move(id)), _entries(std::move(entries)), _bundles(std::move(bundles)) {
  for (auto& entry : _entries) {
    _byKey.emplace(entry.Key, &entry);
    if (auto folder = FolderOf(entry.Path); !folder.empty()) _byKey.emplace(std::string(folder) + entry.Key, &entry);
  }
}

AssetLocations Catalogue::Locations() const {
  AssetLocations locations;
  for (auto& entry : _entries) locations.emplace_back(*this, entry);
  return locations;
}

AssetLocation Catalogue::Locate(const std::vector<Shared<const Catalogue>>& catalogues, const std::string& key,
                                const TypeInfo& type, std::string_view from) {
  for (auto catalogue = catalogues.rbegin(); catalogue != catalogues.rend(); ++catalogue)
    if (auto found = (*catalogue)->Nearest(key, type, from)) return found;
  if (auto parts = SpriteSheet::Key::Parse(key); parts && TypeInfo::Of<Sprite>().Is(type))
    if (auto sheet = Locate(catalogues, parts->Sheet, TypeInfo::Of<SpriteSheet>(), from))
      return sheet.OfSprite(parts->Sprite);
  return {};
}

// The more folders two paths share, the nearer; then, the fewer of its own the second has. Last,
// a description goes before the picture or sound of its name.
static std::tuple<int, int, bool> Nearness(std::string_view from, std::string_view path) {
  auto parting = std::mismatch(path.begin(), path.end(), from.begin(), from.end()).first;
  return {std::count(path.begin(), parting, '/'), -std::count(parting, path.end(), '/'), path.ends_with(".json")};
}

AssetLocation Catalogue::Nearest(const std::string& key, const TypeInfo& type, std::string_view from) const {
  AssetLocation nearest;
  for (auto [each, end] = _byKey.equal_range(key); each != end; ++each) {
    AssetLocation location(*this, *each->second);
    if (nearest && Nearness(from, location.Entry().Path) <= Nearness(from, nearest.Entry().Path)) continue;
    if (location.Gives(type)) nearest = location;
  }
  return nearest;
}

}  // namespace Host
