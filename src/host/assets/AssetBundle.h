#pragma once
#include <string>
#include <vector>

#include "host/assets/Asset.h"
#include "host/core/Files.h"
#include "host/types/Description.h"

namespace Host {

class Catalogue;

// An opened bundle that belongs to no catalogue: how the legacy side gets its content. Its assets load within the
// call. What they name is in the same bundle, or built in.
class AssetBundle final : public Object {
 public:
  AssetBundle(std::string name, const std::vector<Files::Path>& folders);  // that hold its files
  ~AssetBundle() override;

  const std::string& Name() const { return _name; }
  bool IsLoaded() const { return bool(_content); }

  // By key ("bg"), path ("toy/bg") or place in a sheet ("icons[star]"). None if there is no such asset of that
  // class, or the bundle was unloaded; a file that can't be read is an error.
  template <class T>
  Shared<T> Load(const std::string& path) const {
    return Load(path, TypeInfo::Of<T>()).template As<T>();
  }
  Shared<Asset> Load(const std::string& path, const TypeInfo& type) const;

  // The Ts among the asset at that path and its parts: the sprites of a sheet, in their order.
  template <class T>
  std::vector<Shared<T>> LoadAll(const std::string& path) const {
    std::vector<Shared<T>> all;
    for (auto& asset : LoadAll(path, TypeInfo::Of<T>())) all.push_back(asset.template As<T>());
    return all;
  }
  std::vector<Shared<Asset>> LoadAll(const std::string& path, const TypeInfo& type) const;

  // Assets that go with it are read anew when the bundle is next opened. What is still shown never breaks.
  void Unload(bool withItsAssets);

 private:
  std::string _name;
  std::vector<Files::Path> _folders;
  Shared<const Catalogue> _content;
};

// What a bundle's `LoadAll` does, for any catalogues: those of the built-in content too.
std::vector<Shared<Asset>> LoadAllFrom(const std::vector<Shared<const Catalogue>>& catalogues, const std::string& path,
                                       const TypeInfo& type);

}  // namespace Host
