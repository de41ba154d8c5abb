#pragma once
#include <string>
#include <vector>

#include "host/assets/AssetFormat.h"
#include "host/assets/Catalogue.h"
#include "host/frame/Facility.h"

namespace Host {

// The assets that are built in: files of a list of folders, loaded within the call. A later folder
// lies over an earlier one, so tests and ./run can replace the app's settings. `Assets` finds them too.
class Resources final : public Facility, public References {
 public:
  // One that was added before is looked through again, and comes to lie on top.
  void AddFolder(const Files::Path& folder) { AddFolders({folder}); }
  void AddFolders(const std::vector<Files::Path>& folders);  // that are one content together
  void Add(const Shared<const Catalogue>& catalogue);        // of files on this machine

  // By its path in a folder without the ending ("SettingsAssets/AppSettings"), or by its name alone.
  // None if there is no such asset of that class; a file that can't be read is an error.
  template <class T>
  Shared<T> Load(const std::string& path) {
    return Load(path, TypeInfo::Of<T>()).template As<T>();
  }
  Shared<Asset> Load(const std::string& path, const TypeInfo& type) const;

  Shared<Object> AssetWith(const std::string& key, const TypeInfo& type) const override;
  const std::vector<Shared<const Catalogue>>& Catalogues() const { return _catalogues; }  // the topmost last

 private:
  std::vector<Shared<const Catalogue>> _catalogues;
};

}  // namespace Host
