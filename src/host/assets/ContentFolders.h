#pragma once
#include <string>
#include <vector>

#include "host/assets/CatalogueEntry.h"

namespace Host {

// What lies in folders that are one content together, such as the written files and the sounds made from them.
class ContentFolders {
 public:
  // Throws if one, or its labels, can't be read. With a `part` it looks only there, in those that have it.
  explicit ContentFolders(const std::vector<Files::Path>& folders, const Files::Path& part = {});

  std::vector<CatalogueEntry> Entries;  // in the order of their paths
  std::vector<std::string> Oddities;    // files of no known kind, labels for no asset

 private:
  void Add(const Files::Path& folder, const Files::Path& path);
  void GiveLabels(const Files::Path& folder, const Files::Path& table);
};

}  // namespace Host
