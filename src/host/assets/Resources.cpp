#include "host/assets/Resources.h"

#include <set>

#include "host/core/Text.h"
#include "host/looks/SpriteSheet.h"

namespace Host {

void Resources::AddFolder(const Files::Path& folder) {
  std::error_code error;
  std::set<Files::Path> files(std::filesystem::recursive_directory_iterator(folder, error), {});
  if (error) throw IOException(Format("{0} can't be read: {1}", folder.string(), error.message()));
  for (auto& file : files) {
    auto name = AssetFormat::NameOf(file);
    if (!name) continue;
    auto path = file.lexically_relative(folder).replace_filename(*name).generic_string();
    for (auto& key : {*name, path}) {
      std::erase(_files[key], file);
      _files[key].push_back(file);
    }
  }
}

Shared<Asset> Resources::Load(const std::string& path, const TypeInfo& type) {
  if (auto key = SpriteSheet::Key::Parse(path); key && TypeInfo::Of<Sprite>().Is(type))
    if (auto sheet = Load<SpriteSheet>(key->Sheet)) return sheet->Find(key->Sprite);
  auto files = _files.find(path);
  if (files == _files.end()) return nullptr;
  for (auto file = files->second.rbegin(); file != files->second.rend(); ++file)
    if (auto format = AssetFormat::For(*file, type))
      if (auto asset = LoadFile(*file, *format); type.IsInstance(*asset)) return asset;
  return nullptr;
}

Shared<Asset> Resources::LoadFile(const Files::Path& file, const AssetFormat& format) {
  auto [entry, isNew] = _loaded.try_emplace({file, &format});
  if (entry->second) return entry->second;
  if (!isNew) throw InvalidOperationException(file.string() + " refers to itself, or to something that does");
  try {
    return entry->second = format.Load(file, *this);
  } catch (...) {
    _loaded.erase(entry);
    throw;
  }
}

Shared<Object> Resources::AssetWith(const std::string& key, const TypeInfo& type) const {
  if (auto asset = The<Resources>().Load(key, type)) return asset;
  throw KeyNotFoundException(Format("there is no {0} \"{1}\"", type.Name, key));
}

}  // namespace Host
