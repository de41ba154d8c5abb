#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "host/assets/AssetLocation.h"

namespace Host {

// What stands in a `catalog.json`. Its bundles lie beside it, at `BundlePath`.
struct CatalogueFile {
  struct PackedBundle {
    static void Describe(Description<PackedBundle>& d);
    std::uint32_t Crc = 0;
    std::int64_t Size = 0;
  };

  static void Describe(Description<CatalogueFile>& d);
  static std::string BundlePath(const std::string& name, std::uint32_t crc);

  std::map<std::string, PackedBundle> Bundles;
  std::vector<CatalogueEntry> Assets;
};

// Which assets there are, with their keys and labels: those of content folders, or of a packed catalogue.
class Catalogue final : public Object {
 public:
  static Shared<Catalogue> OfFolders(const std::vector<Files::Path>& folders);  // see `ContentFolders`
  static Shared<Catalogue> Parse(const std::string& address, std::string_view text);
  Catalogue(std::string id, std::vector<CatalogueEntry> entries, std::map<std::string, Bundle> bundles = {});

  const std::string& Id() const { return _id; }  // the address that it was loaded from, or its first folder
  AssetLocations Locations() const;              // in the order of their paths
  const Bundle& BundleNamed(const std::string& name) const { return _bundles.at(name); }

  // The asset of that key ("bg"), path ("toy/bg") or place in a sheet ("icons[star]") in the last catalogue
  // that has one. Of several there, the nearest to the file at `from`, else the first.
  static AssetLocation Locate(const std::vector<Shared<const Catalogue>>& catalogues, const std::string& key,
                              const TypeInfo& type, std::string_view from = "");

 private:
  AssetLocation Nearest(const std::string& key, const TypeInfo& type, std::string_view from) const;

  std::string _id;
  std::vector<CatalogueEntry> _entries;
  std::map<std::string, Bundle> _bundles;
  std::multimap<std::string, const CatalogueEntry*> _byKey;
};

}  // namespace Host
