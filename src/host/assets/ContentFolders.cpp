/*
 * Gathers the asset files of several folders into one list of entries. Each folder is searched for
 * files, and those with a known ending become entries labelled by the folders they lie in. Label
 * tables are set aside and applied once the entries of all folders are there and sorted. What
 * matches nothing is noted in `Oddities` and doesn't stop the rest.
 */
#include "host/assets/ContentFolders.h"

#include <algorithm>

#include "host/assets/AssetFormat.h"
#include "host/core/OrderedMap.h"
#include "host/core/Text.h"

namespace Host {

namespace fs = std::filesystem;

static std::vector<Files::Path> FilesBelow(const Files::Path& folder, const Files::Path& part) {
  std::vector<Files::Path> paths;
  // A missing part gives an empty list, since not each folder need have it. With an empty part the
  // check is skipped, so a missing folder is an error.
  if (!part.empty() && !fs::is_directory(folder / part)) return paths;
  std::error_code error;
  for (auto& each : fs::recursive_directory_iterator(folder / part, error))
    if (each.is_regular_file()) paths.push_back(each.path().lexically_relative(folder));
  if (error) throw IOException(Format("{0} can't be read: {1}", folder.string(), error.message()));
  // A directory is walked in no fixed order, so sorting gives the same list on each machine.
  std::sort(paths.begin(), paths.end());
  return paths;
}

static bool IsForPeopleOrTools(const Files::Path& path) {
  return path.filename().string().starts_with('.') || path.extension() == ".md" || path.extension() == ".in" ||
         path.filename() == "sounds.json";
}

// "ui/@hd/@dark/a.png" gives the labels "hd" and "dark".
static Labels LabelsOfFolders(const Files::Path& path) {
  Labels labels;
  for (auto& step : path.parent_path())
    if (step.native().starts_with('@')) labels.push_back(step.native().substr(1));
  return labels;
}

ContentFolders::ContentFolders(const std::vector<Files::Path>& folders, const Files::Path& part) {
  std::vector<std::pair<Files::Path, Files::Path>> labelTables;
  for (auto& folder : folders) {
    for (auto& path : FilesBelow(folder, part)) {
      if (path.filename() == "labels.json")
        labelTables.emplace_back(folder, path);
      else if (!IsForPeopleOrTools(path))
        Add(folder, path);
    }
  }
  // Stable, so files with the same path in two folders stay in the order of the folders.
  std::stable_sort(Entries.begin(), Entries.end(), [](auto& a, auto& b) { return a.Path < b.Path; });
  for (auto& [folder, table] : labelTables) GiveLabels(folder, table);
}

void ContentFolders::Add(const Files::Path& folder, const Files::Path& path) {
  if (auto key = AssetFormat::NameOf(path))
    Entries.push_back({.Path = path.generic_string(), .Labels = LabelsOfFolders(path), .Key = *key, .Folder = folder});
  else
    Oddities.push_back(Format("{0}: no kind of asset has this ending", (folder / path).string()));
}

void ContentFolders::GiveLabels(const Files::Path& folder, const Files::Path& table) {
  auto file = (folder / table).string();
  OrderedMap<std::string, Labels> labelsByKey;
  JsonReader(AuthoredRules(), file).Read(labelsByKey, ParseJson(Files::Read(file), file));

  // Keeps the slash at the end: "ui/labels.json" reaches "ui/a.png" but not "uifont/a.png". A
  // table at the top has an empty reach, which fits each path, also those from other folders.
  auto reach = Files::Path(table).remove_filename().generic_string();
  for (auto& [key, labels] : labelsByKey) {
    bool isUsed = false;
    for (auto& entry : Entries) {
      if (!entry.Path.starts_with(reach) || (key != "*" && key != entry.Key)) continue;
      entry.Labels.insert(entry.Labels.end(), labels.begin(), labels.end());
      isUsed = true;
    }
    if (!isUsed) Oddities.push_back(Format("{0}: there is no asset \"{1}\" in this folder", file, key));
  }
}

}  // namespace Host
