#pragma once
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "host/assets/Catalogue.h"

namespace Host {

// Files that travel in one bundle.
struct Parcel {
  static std::string NameFor(const CatalogueEntry& entry);  // by its folder; those that are labels don't count

  std::vector<CatalogueEntry> Entries;
  bool IsWanted = true;  // else it is packed only if a file that is packed names one of its own
};
using Parcels = std::map<std::string, Parcel>;  // by the names of their bundles
using PackedBundles = std::map<std::string, CatalogueFile::PackedBundle>;

// Makes a catalogue and its bundles. It loads every asset that it packs as the app would, so all types must be
// registered, and the app's own content be among the `Resources`.
class Packer {
 public:
  explicit Packer(const std::vector<Files::Path>& folders);  // one content together; a bundle for each folder in it
  explicit Packer(const Parcels& parcels);

  const std::vector<std::string>& Problems() const { return _problems; }  // each names its file
  const AssetLocations& Packed() const { return _packed; }
  const std::string& BundleOf(const AssetLocation& location) const { return _bundleOfFile.at(location.File()); }

  // Both are an error if there are problems. The first writes `catalog.json` and `bundles/` into the folder, and
  // gives that file. The second writes one of several catalogues of a folder, which share their bundles;
  // those that `shared` has from an earlier one are not packed again.
  Files::Path WriteTo(const Files::Path& folder) const;
  void WriteCatalogue(const Files::Path& file, PackedBundles& shared) const;

  static void Publish(const Files::Path& file, std::string_view bytes);  // replaces it with one that all may read

  // Its checks, for those who pack in another way. The first loads the asset.
  static std::optional<std::string> ProblemWith(const AssetLocation& location);
  static std::vector<std::string> TwinsAmong(const AssetLocations& locations);

 private:
  void Gather(const Parcels& parcels);
  CatalogueEntry Listed(const AssetLocation& location) const;

  AssetLocations _packed;
  std::map<std::string, std::string> _bundleOfFile;
  std::vector<std::string> _problems;
};

}  // namespace Host
