#include "host/assets/Packer.h"

#include <algorithm>

#include "host/assets/ContentFolders.h"
#include "host/assets/LoadedAssets.h"
#include "host/assets/TextAsset.h"
#include "host/core/Text.h"
#include "host/looks/Texture.h"

namespace Host {

static std::string BundleFor(const CatalogueEntry& entry) {
  auto name = Files::Path(entry.Path).parent_path().string();
  std::replace_if(
      name.begin(), name.end(), [](unsigned char each) { return !std::isalnum(each); }, '-');
  return name.empty() ? "content" : name;
}

Packer::Packer(const std::vector<Files::Path>& folders) {
  ContentFolders content(folders);
  _problems = content.Oddities;
  _locations = Make<Catalogue>(folders.at(0).string(), content.Entries)->Locations();
  for (auto& location : _locations) {
    Check(location);
    _bundleOfFile[location.File()] = BundleFor(location.Entry());
  }
}

void Packer::Check(const AssetLocation& location) {
  auto file = location.File().string();
  try {
    auto asset = location.Read(TypeInfo::Of<Asset>());
    if (auto picture = asset.As<Texture>()) picture->Pixels();  // the app decodes it only when it is shown
    if (auto text = asset.As<TextAsset>(); text && file.ends_with(".json")) ParseJson(text->Text(), file);
  } catch (const std::exception& error) {
    std::string problem = error.what();
    _problems.push_back(problem.starts_with(file) ? problem : Format("{0}: {1}", file, problem));
  }
}

CatalogueEntry Packer::Packed(const AssetLocation& location) const {
  auto entry = location.Entry();
  if (entry.NamedType().empty()) entry.Type.reset();
  entry.Bundles = {_bundleOfFile.at(location.File())};
  for (auto& named : The<LoadedAssets>().LinkedFrom(location.File())) {
    auto bundle = _bundleOfFile.find(named);  // none: it is built in
    if (bundle != _bundleOfFile.end() && !std::count(entry.Bundles.begin(), entry.Bundles.end(), bundle->second))
      entry.Bundles.push_back(bundle->second);
  }
  return entry;
}

Files::Path Packer::WriteTo(const Files::Path& folder) const {
  if (!_problems.empty()) throw InvalidOperationException(Format("{0}", fmt::join(_problems, "\n")));

  CatalogueFile catalogue;
  std::map<std::string, std::map<std::string, Files::Path>> filesByBundle;
  for (auto& location : _locations) {
    auto& entry = catalogue.Assets.emplace_back(Packed(location));
    filesByBundle[entry.Bundles.front()][entry.Path] = location.File();
  }

  std::set<Files::Path> written;
  for (auto& [name, files] : filesByBundle) {
    auto bytes = Bundle::Pack(files);
    auto& bundle = catalogue.Bundles[name] = {Bundle::Checksum(bytes), std::ssize(bytes)};
    auto file = *written.insert(folder / CatalogueFile::BundlePath(name, bundle.Crc)).first;
    if (!Files::Exists(file)) Files::Replace(file, bytes);
  }
  Files::Replace(folder / "catalog.json", JsonText(Write(catalogue), JsonLayout::Indented));

  std::error_code none;
  for (auto& file : std::vector<Files::Path>(std::filesystem::directory_iterator(folder / "bundles", none), {}))
    if (file.extension() == ".bundle" && !written.contains(file)) Files::Delete(file);
  return folder / "catalog.json";
}

}  // namespace Host
