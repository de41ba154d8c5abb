#include "host/assets/AssetBundle.h"

#include "host/assets/Catalogue.h"
#include "host/assets/LoadedAssets.h"
#include "host/looks/SpriteSheet.h"

namespace Host {

AssetBundle::AssetBundle(std::string name, const std::vector<Files::Path>& folders)
    : _name(std::move(name)), _folders(folders), _content(Catalogue::OfFolders(folders)) {}

AssetBundle::~AssetBundle() = default;

Shared<Asset> AssetBundle::Load(const std::string& path, const TypeInfo& type) const {
  if (!_content) return nullptr;
  auto location = Catalogue::Locate({_content}, path, type);
  return location ? location.TryRead(type) : nullptr;
}

std::vector<Shared<Asset>> AssetBundle::LoadAll(const std::string& path, const TypeInfo& type) const {
  std::vector<Shared<Asset>> all;
  if (auto sheet = Load<SpriteSheet>(path))
    for (auto& [name, sprite] : sheet->Sprites)
      if (sprite && type.IsInstance(*sprite)) all.push_back(sprite);
  if (all.empty())
    if (auto asset = Load(path, type)) all.push_back(asset);
  return all;
}

void AssetBundle::Unload(bool withItsAssets) {
  if (!std::exchange(_content, nullptr) || !withItsAssets) return;
  for (auto& folder : _folders) The<LoadedAssets>().Forget(folder);
}

}  // namespace Host
