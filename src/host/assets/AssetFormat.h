#pragma once
#include <functional>
#include <optional>
#include <string>

#include "host/assets/Asset.h"
#include "host/core/Files.h"
#include "host/types/Description.h"

namespace Host {

// A file that is being read as an asset.
struct AssetFile {
  Files::Path Path;
  std::string Name;         // the file's, without its ending
  const References& Links;  // the assets that it names

  Json Document() const { return ParseJson(Files::Read(Path), Path.string()); }
  JsonReader Reader() const;  // with the rules of authored content
};

const JsonRules& AuthoredRules();

// How files with some ending become assets of some class. One ending may have several.
struct AssetFormat {
  std::string Ending;  // ".template.json"
  const TypeInfo* Type;
  std::function<Shared<Asset>(const AssetFile& file)> Read;

  static void Add(AssetFormat format);  // with the types
  // For JSON files that hold the described fields of a T, or of the subclass that their "type" names.
  template <class T>
  static void AddDescribed(std::string ending) {
    AddDescribed(std::move(ending), TypeInfo::Of<T>());
  }
  static void AddDescribed(std::string ending, const TypeInfo& type);

  static const AssetFormat* For(std::string_view file, const TypeInfo& wanted);  // one that may give that
  static std::optional<std::string> NameOf(const Files::Path& file);             // none if it is no asset

  Shared<Asset> Load(const Files::Path& file, const References& links) const;
};

}  // namespace Host
