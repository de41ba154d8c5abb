#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/assets/Asset.h"
#include "host/assets/Bundle.h"
#include "host/assets/CatalogueEntry.h"

namespace Host {

class Catalogue;

// How the labels of a question combine: an asset must carry the first, any or all of them.
enum class MergeMode { FirstLabel, Union, Intersection };

// Where one asset is to be had, or nowhere. It stays good when its catalogue is removed.
class AssetLocation {
 public:
  AssetLocation() = default;
  AssetLocation(const Catalogue& catalogue, const CatalogueEntry& entry);

  explicit operator bool() const { return _entry; }
  const std::string& PrimaryKey() const { return Entry().Key; }
  bool Carries(const Labels& labels, MergeMode mode) const;  // no labels ask for nothing
  bool Gives(const TypeInfo& type) const;

  // For the host.
  const CatalogueEntry& Entry() const;
  AssetLocation OfSprite(std::string name) const;  // one of the sheet that is here
  std::vector<Bundle> Bundles() const;             // all that it takes to read it
  Files::Path File() const;
  bool IsInMemory(const TypeInfo& type) const;
  // Within the call; its bundles must be cached. For a sprite that its sheet lacks the first gives none.
  Shared<Asset> TryRead(const TypeInfo& type) const;
  Shared<Asset> Read(const TypeInfo& type) const;

 private:
  const TypeInfo& TypeOfFile(const TypeInfo& wanted) const;

  Shared<const Catalogue> _catalogue;
  const CatalogueEntry* _entry = nullptr;
  std::optional<std::string> _sprite;
};

using AssetLocations = std::vector<AssetLocation>;

// No catalogue has an asset of that key and class.
struct UnknownKeyException : KeyNotFoundException {
  UnknownKeyException(const std::string& key, const TypeInfo& type);
  std::string Key;
};

}  // namespace Host
