#pragma once
#include <map>
#include <string>
#include <vector>

#include "host/assets/AssetFormat.h"
#include "host/frame/Facility.h"

namespace Host {

// The assets that are built in: files of a list of folders, loaded within the call. A later folder
// lies over an earlier one, so tests and ./run can replace the app's settings.
class Resources final : public Facility, public References {
 public:
  void AddFolder(const Files::Path& folder);

  // By its path in a folder without the ending ("SettingsAssets/AppSettings"), or by its name alone.
  // None if there is no such asset of that class; a file that can't be read is an error.
  template <class T>
  Shared<T> Load(const std::string& path) {
    return Load(path, TypeInfo::Of<T>()).template As<T>();
  }
  Shared<Asset> Load(const std::string& path, const TypeInfo& type);

  Shared<Object> AssetWith(const std::string& key, const TypeInfo& type) const override;

 private:
  Shared<Asset> LoadFile(const Files::Path& file, const AssetFormat& format);

  std::map<std::string, std::vector<Files::Path>> _files;                       // the topmost last
  std::map<std::pair<Files::Path, const AssetFormat*>, Shared<Asset>> _loaded;  // empty while it loads
};

}  // namespace Host
