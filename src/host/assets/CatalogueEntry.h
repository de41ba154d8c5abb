#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/core/Files.h"
#include "host/types/Description.h"

namespace Host {

using Labels = std::vector<std::string>;

// What a catalogue knows of one asset's file. The described fields are those of a catalogue's own file.
struct CatalogueEntry {
  static void Describe(Description<CatalogueEntry>& d);

  std::string Path;  // within the content, with its ending
  Host::Labels Labels;
  std::vector<std::string> Bundles;         // the one that holds it, then those of all that it names
  mutable std::optional<std::string> Type;  // see `NamedType`

  std::string Key;
  Files::Path Folder;  // where `Path` begins, unless it comes in a bundle

  const std::string& NamedType() const;  // what a JSON file says as its "type", if anything
};

}  // namespace Host
