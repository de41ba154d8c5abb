/*
 * Looks up built-in assets in a list of catalogues, in which adding one drops any with the same id
 * and puts it last.
 */
#include "host/assets/Resources.h"

namespace Host {

void Resources::AddFolders(const std::vector<Files::Path>& folders) { Add(Catalogue::OfFolders(folders)); }

void Resources::Add(const Shared<const Catalogue>& catalogue) {
  std::erase_if(_catalogues, [&](auto& each) { return each->Id() == catalogue->Id(); });
  _catalogues.push_back(catalogue);
}

Shared<Asset> Resources::Load(const std::string& path, const TypeInfo& type) const {
  auto location = Catalogue::Locate(_catalogues, path, type);
  return location ? location.TryRead(type) : nullptr;
}

// Makes an exception of the null that `Load` gives for an unknown key, so callers needn't check
// for it.
Shared<Object> Resources::AssetWith(const std::string& key, const TypeInfo& type) const {
  if (auto asset = Load(key, type)) return asset;
  throw UnknownKeyException(key, type);
}

}  // namespace Host
