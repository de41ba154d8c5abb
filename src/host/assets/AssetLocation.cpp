#include "host/assets/AssetLocation.h"

#include <algorithm>

#include "host/assets/BundleCache.h"
#include "host/assets/Catalogue.h"
#include "host/assets/LoadedAssets.h"
#include "host/assets/Resources.h"
#include "host/looks/SpriteSheet.h"

namespace Host {

namespace {

// Finds what a file names: in its own catalogue, then among the built-in assets.
class LinksOfFile final : public References {
 public:
  LinksOfFile(const AssetLocation& file, const Shared<const Catalogue>& own)
      : _file(file), _catalogues(The<Resources>().Catalogues()) {
    if (std::find(_catalogues.begin(), _catalogues.end(), own) == _catalogues.end()) _catalogues.push_back(own);
  }

  Shared<Object> AssetWith(const std::string& key, const TypeInfo& type) const override {
    auto named = Catalogue::Locate(_catalogues, key, type, _file.Entry().Path);
    if (!named) throw UnknownKeyException(key, type);
    The<LoadedAssets>().NoteLink(_file.File(), named.File());
    return named.Read(type);
  }

 private:
  const AssetLocation& _file;
  std::vector<Shared<const Catalogue>> _catalogues;
};

}  // namespace

UnknownKeyException::UnknownKeyException(const std::string& key, const TypeInfo& type)
    : KeyNotFoundException(Format("there is no {0} \"{1}\"", type.Name, key)), Key(key) {}

AssetLocation::AssetLocation(const Catalogue& catalogue, const CatalogueEntry& entry)
    : _catalogue(&catalogue), _entry(&entry) {}

const CatalogueEntry& AssetLocation::Entry() const {
  if (!_entry) ThrowEmptyReference();
  return *_entry;
}

AssetLocation AssetLocation::OfSprite(std::string name) const {
  auto sprite = *this;
  sprite._sprite = std::move(name);
  return sprite;
}

bool AssetLocation::Carries(const Labels& labels, MergeMode mode) const {
  auto& own = Entry().Labels;
  auto isCarried = [&](auto& label) { return std::find(own.begin(), own.end(), label) != own.end(); };
  if (labels.empty()) return true;
  if (mode == MergeMode::FirstLabel) return isCarried(labels.front());
  if (mode == MergeMode::Union) return std::any_of(labels.begin(), labels.end(), isCarried);
  return std::all_of(labels.begin(), labels.end(), isCarried);
}

// A file that is unreadable or names an unknown class counts, so that loading it tells what is wrong.
bool AssetLocation::Gives(const TypeInfo& type) const {
  auto format = AssetFormat::For(Entry().Path, type);
  if (!format) return false;
  if (format->Type->Is(type)) return true;
  try {
    auto& name = Entry().NamedType();
    auto named = TypeRegistry::Find(name);
    return named ? named->Is(type) : !name.empty();
  } catch (const Exception&) {
    return true;
  }
}

std::vector<Bundle> AssetLocation::Bundles() const {
  std::vector<Bundle> bundles;
  for (auto& name : Entry().Bundles) bundles.push_back(_catalogue->BundleNamed(name));
  return bundles;
}

Files::Path AssetLocation::File() const {
  auto& entry = Entry();
  if (entry.Bundles.empty()) return entry.Folder / entry.Path;
  return The<BundleCache>().FolderOf(_catalogue->BundleNamed(entry.Bundles.front())) / Files::Confined(entry.Path);
}

const TypeInfo& AssetLocation::TypeOfFile(const TypeInfo& wanted) const {
  return _sprite ? TypeInfo::Of<SpriteSheet>() : wanted;
}

bool AssetLocation::IsInMemory(const TypeInfo& type) const {
  auto format = AssetFormat::For(Entry().Path, TypeOfFile(type));
  return format && The<LoadedAssets>().Has(File(), *format);
}

Shared<Asset> AssetLocation::TryRead(const TypeInfo& type) const {
  auto& wanted = TypeOfFile(type);
  auto format = AssetFormat::For(Entry().Path, wanted);
  auto asset = format ? The<LoadedAssets>().Get(File(), *format, LinksOfFile(*this, _catalogue)) : nullptr;
  if (!asset || !wanted.IsInstance(*asset))
    throw InvalidCastException(Format("{0} is no {1}", Entry().Path, wanted.Name));
  return _sprite ? asset.As<SpriteSheet>()->Find(*_sprite).As<Asset>() : asset;
}

Shared<Asset> AssetLocation::Read(const TypeInfo& type) const {
  if (auto asset = TryRead(type)) return asset;
  throw UnknownKeyException(Format("{0}[{1}]", PrimaryKey(), *_sprite), type);
}

}  // namespace Host
