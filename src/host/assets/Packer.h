#pragma once
#include <map>
#include <string>
#include <vector>

#include "host/assets/Catalogue.h"

namespace Host {

// Makes a catalogue of content folders, with one bundle for each folder in them. It loads every asset as
// the app would, so all types must be registered, and the app's own content be among the `Resources`.
class Packer {
 public:
  explicit Packer(const std::vector<Files::Path>& folders);

  const std::vector<std::string>& Problems() const { return _problems; }  // each names its file
  // Writes `catalog.json` and `bundles/` into the folder, and gives the first. An error if there are problems.
  Files::Path WriteTo(const Files::Path& folder) const;

 private:
  void Check(const AssetLocation& location);
  CatalogueEntry Packed(const AssetLocation& location) const;

  AssetLocations _locations;
  std::map<Files::Path, std::string> _bundleOfFile;
  std::vector<std::string> _problems;
};

}  // namespace Host
