/*
 * Turns entries into checked bundles and a catalogue that names them. Gathering comes first: it
 * loads the files of wanted parcels, notes their problems, and follows their links to further
 * parcels until no more are wanted. Writing then needs an empty list of problems, packs each
 * bundle under a name with its checksum, and puts the catalogue in place last. The links that
 * `LoadedAssets` noted during loading decide which bundles an entry lists.
 */
#include "host/assets/Packer.h"

#include <algorithm>

#include "host/assets/ContentFolders.h"
#include "host/assets/LoadedAssets.h"
#include "host/assets/TextAsset.h"
#include "host/core/Text.h"
#include "host/looks/Texture.h"

namespace Host {

namespace fs = std::filesystem;

// "ui/@hd/main_menu/a.png" gives "ui-main-menu", and a file in no folder gives "content". Folders
// whose names come out alike share a parcel. Without dashes for other characters a name might not
// do as part of a file name.
std::string Parcel::NameFor(const CatalogueEntry& entry) {
  std::string name;
  for (auto& step : Files::Path(entry.Path).parent_path())
    if (!step.native().starts_with('@')) name += (name.empty() ? "" : "-") + step.native();
  std::replace_if(name.begin(), name.end(), [](unsigned char each) { return !std::isalnum(each); }, '-');
  return name.empty() ? "content" : name;
}

Packer::Packer(const std::vector<Files::Path>& folders) {
  ContentFolders content(folders);
  _problems = content.Oddities;
  Parcels parcels;
  for (auto& entry : content.Entries) parcels[Parcel::NameFor(entry)].Entries.push_back(entry);
  Gather(parcels);
}

Packer::Packer(const Parcels& parcels) { Gather(parcels); }

void Packer::Gather(const Parcels& parcels) {
  // Its keys and pointers refer into `parcels`, which must stay unchanged until the entries are
  // copied. It puts the files of all parcels in the order of their paths.
  std::multimap<std::string_view, const CatalogueEntry*> byPath;
  std::set<std::string> wanted;
  for (auto& [name, parcel] : parcels) {
    for (auto& entry : parcel.Entries) {
      byPath.emplace(entry.Path, &entry);
      _bundleOfFile[entry.Folder / entry.Path] = name;
    }
    if (parcel.IsWanted) wanted.insert(name);
  }
  std::vector<CatalogueEntry> entries;
  for (auto& [path, entry] : byPath) entries.push_back(*entry);
  auto waiting = Make<Catalogue>("packer", std::move(entries))->Locations();

  // A file may name one of a parcel that was passed over before.
  for (std::size_t known = 0; std::exchange(known, wanted.size()) < wanted.size();) {
    // The list is taken out first, because the loop fills `waiting` again with those it passes
    // over.
    for (auto& location : std::exchange(waiting, {})) {
      if (!wanted.contains(BundleOf(location))) {
        waiting.push_back(location);
        continue;
      }
      // The check has to come before `Listed`, since it loads the asset, and links are noted while
      // a file is read.
      if (auto problem = ProblemWith(_packed.emplace_back(location))) _problems.push_back(*problem);
      for (auto entry = Listed(location); auto& bundle : entry.Bundles) wanted.insert(bundle);
    }
  }
  // Whatever uses a broken file can't be read either, and repeats what is wrong with that one.
  std::erase_if(_problems, [told = _problems](auto& problem) {
    return std::ranges::any_of(told, [&](auto& other) { return problem.ends_with(": " + other); });
  });
  // The rounds have added files as their parcels became wanted, so the order of paths is restored
  // here for the twins and the catalogue.
  std::ranges::stable_sort(_packed, {}, [](auto& location) -> auto& { return location.Entry().Path; });
  std::ranges::copy(TwinsAmong(_packed), std::back_inserter(_problems));
}

std::optional<std::string> Packer::ProblemWith(const AssetLocation& location) {
  auto file = location.File().string();
  try {
    auto asset = location.Read(TypeInfo::Of<Asset>());
    if (auto picture = asset.As<Texture>()) picture->Pixels();  // the app decodes it only when it is shown
    // The text is parsed only for the error that this may throw; what comes of it is dropped.
    if (auto text = asset.As<TextAsset>(); text && file.ends_with(".json")) ParseJson(text->Text(), file);
  } catch (const std::exception& error) {
    std::string problem = error.what();
    return problem.starts_with(file) ? problem : Format("{0}: {1}", file, problem);
  }
  return std::nullopt;
}

// What it says as its type counts only where its ending leaves that open.
static std::string ClassOf(const CatalogueEntry& entry) {
  auto& type = *AssetFormat::For(entry.Path, TypeInfo::Of<Asset>())->Type;
  try {
    return type == TypeInfo::Of<Asset>() ? entry.NamedType() : type.Name;
  } catch (const JsonError&) {
    return entry.Path;  // that it can't be read is told already
  }
}

// No load could choose between two of one key, class and labels.
std::vector<std::string> Packer::TwinsAmong(const AssetLocations& locations) {
  std::vector<std::string> problems;
  std::map<std::tuple<std::string, std::string, std::set<std::string>>, Files::Path> seen;
  for (auto& location : locations) {
    auto& entry = location.Entry();
    // As a set, the labels "a", "b", "a" equal "b", "a". Each further twin is reported against the
    // first one seen, so three alike give two problems.
    auto [first, isNew] =
        seen.try_emplace({entry.Key, ClassOf(entry), {entry.Labels.begin(), entry.Labels.end()}}, location.File());
    if (!isNew)
      problems.push_back(
          Format("{0} has the key, class and labels of {1}", location.File().string(), first->second.string()));
  }
  return problems;
}

// The file's own bundle must stay in front: `WriteCatalogue` packs the file into that one. The
// others hold what it links to, directly or through other files, each named once.
CatalogueEntry Packer::Listed(const AssetLocation& location) const {
  auto entry = location.Entry();
  entry.Bundles = {BundleOf(location)};
  for (auto& named : The<LoadedAssets>().LinkedFrom(location.File())) {
    auto bundle = _bundleOfFile.find(named);  // none: it is built in
    if (bundle != _bundleOfFile.end() && !std::count(entry.Bundles.begin(), entry.Bundles.end(), bundle->second))
      entry.Bundles.push_back(bundle->second);
  }
  return entry;
}

void Packer::Publish(const Files::Path& file, std::string_view bytes) {
  Files::Draft draft(file);
  draft.Append(bytes);
  draft.PutInPlace();
  fs::permissions(file, fs::perms::group_read | fs::perms::others_read, fs::perm_options::add);
}

// A bundle's file is named like the bundle, a dash and its checksum.
static void DeleteOtherVersions(const std::set<Files::Path>& files) {
  if (files.empty()) return;
  // Cuts at the last dash, since names have dashes too: "ui-icons-12ab.bundle" belongs to
  // "ui-icons".
  auto bundleOf = [](const Files::Path& file) { return file.native().substr(0, file.native().rfind('-')); };
  std::set<std::string> bundles;
  for (auto& file : files) bundles.insert(bundleOf(file));
  // The folder is listed in full before the first deletion, so that deleting can't disturb the
  // walk through it.
  for (auto& file : std::vector<Files::Path>(fs::directory_iterator(files.begin()->parent_path()), {}))
    if (file.extension() == ".bundle" && bundles.contains(bundleOf(file)) && !files.contains(file)) Files::Delete(file);
}

void Packer::WriteCatalogue(const Files::Path& file, PackedBundles& shared) const {
  // Comes before all writing, so problems leave the folder as it was.
  if (!_problems.empty()) throw InvalidOperationException(Format("{0}", fmt::join(_problems, "\n")));

  CatalogueFile catalogue;
  std::map<std::string, std::map<std::string, Files::Path>> filesByBundle;
  for (auto& location : _packed) {
    auto& entry = catalogue.Assets.emplace_back(Listed(location));
    if (entry.NamedType().empty()) entry.Type.reset();
    filesByBundle[entry.Bundles.front()][entry.Path] = location.File();
  }

  std::set<Files::Path> written;
  for (auto& [name, files] : filesByBundle) {
    if (!shared.contains(name)) {
      auto bytes = Bundle::Pack(files);
      shared[name] = {Bundle::Checksum(bytes), std::ssize(bytes)};
      auto bundleFile = file.parent_path() / CatalogueFile::BundlePath(name, shared[name].Crc);
      // The checksum is in the name, so a file that exists is taken to have these bytes and isn't
      // written. It isn't in `written` either, so older versions of that bundle stay.
      if (!Files::Exists(bundleFile)) Publish(*written.insert(bundleFile).first, bytes);
    }
    catalogue.Bundles[name] = shared[name];
  }
  // The new bundles are there before the catalogue that names them, and older versions are deleted
  // only after it has replaced the one before.
  Publish(file, JsonText(Write(catalogue)));
  DeleteOtherVersions(written);
}

Files::Path Packer::WriteTo(const Files::Path& folder) const {
  PackedBundles bundles;
  WriteCatalogue(folder / "catalog.json", bundles);
  return folder / "catalog.json";
}

}  // namespace Host
