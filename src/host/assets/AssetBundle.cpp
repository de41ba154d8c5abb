#include "host/assets/AssetBundle.h"

#include "host/assets/Catalogue.h"
#include "host/assets/LoadedAssets.h"
#include "host/looks/SpriteSheet.h"

namespace Host {

static Shared<Asset> LoadFrom(const std::vector<Shared<const Catalogue>>& catalogues, const std::string& path,
                              const TypeInfo& type) {
  auto location = Catalogue::Locate(catalogues, path, type);
  return location ? location.TryRead(type) : nullptr;
}

std::vector<Shared<Asset>> LoadAllFrom(const std::vector<Shared<const Catalogue>>& catalogues, const std::string& path,
                                       const TypeInfo& type) {
  std::vector<Shared<Asset>> all;
  if (auto sheet = LoadFrom(catalogues, path, TypeInfo::Of<SpriteSheet>()).As<SpriteSheet>())
    for (auto& [name, sprite] : sheet->Sprites)
      if (sprite && type.IsInstance(*sprite)) all.push_back(sprite);
  if (all.empty())
    if (auto asset = LoadFrom(catalogues, path, type)) all.push_back(asset);
  return all;
}

AssetBundle::AssetBundle(std::string name, const std::vector<Files::Path>& folders)
    : _name(std::move(name)), _folders(folders), _content(Catalogue::OfFolders(folders)) {}

AssetBundle::~AssetBundle() = default;

Shared<Asset> AssetBundle::Load(const std::string& path, const TypeInfo& type) const {
  return _content ? LoadFrom({_content}, path, type) : nullptr;
}

std::vector<Shared<Asset>> AssetBundle::LoadAll(const std::string& path, const TypeInfo& type) const {
  return _content ? LoadAllFrom({_content}, path, type) : std::vector<Shared<Asset>>();
}

void AssetBundle::Unload(bool withItsAssets) {
  if (!std::exchange(_content, nullptr) || !withItsAssets) return;
  for (auto& folder : _folders) The<LoadedAssets>().Forget(folder);
}

}  // namespace Host
