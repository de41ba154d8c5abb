/*
 * Works out which files go into each bundle of a legacy game and turns a bundle into a name and
 * bytes. The constructor puts all parcels into one catalogue; `For` then collects the bundles'
 * keys, sorts files into them by folder, follows the descriptions, and has `Complete` load the
 * files and add what they link to. `_bundles` is shared by these steps: its keys decide which
 * folder names count as bundles, so they must all be there before the first file is sorted.
 */
#include "packer/GameBundles.h"

#include "host/assets/LoadedAssets.h"
#include "host/sound/AudioClip.h"
#include "legacy/framework/sound-banks/SoundBank.h"

using namespace Host;

namespace Ombrel {
namespace {

using AudioServices::V1::Core::SoundBank;
using AudioServices::V1::Core::SoundConfig;

// Cut off to get the bundle's key: "pets.bundle" describes "pets".
constexpr std::string_view DescriptionEnding = ".bundle";
constexpr auto ClipsField = "_audioClipAssetPaths";

// What a "KEY.bundle.json" says.
struct BundleDescription {
  static void Describe(Description<BundleDescription>& d) {
    d.Field("holds", &BundleDescription::Holds).Field("sounds", &BundleDescription::Sounds);
  }

  std::vector<std::string> Holds;
  OrderedMap<std::string, Json> Sounds;
};

bool IsPattern(std::string_view key) { return key.ends_with('*'); }

bool IsDescription(const AssetLocation& location) { return location.PrimaryKey().ends_with(DescriptionEnding); }

// Files are kept by path, so adding one twice changes nothing.
void Add(GameBundle& bundle, const AssetLocation& location) { bundle.Files.emplace(location.Entry().Path, location); }

// A later entry changes only the fields that it has.
void SetUpSound(GameBundle& bundle, const std::string& name, const Json& fields) {
  // A new sound starts with one clip of its own name. For "bark" that is ["bark"]; an entry with
  // the clips ["a", "b"] replaces the whole list and leaves the name.
  if (!bundle.Sounds.contains(name)) bundle.Sounds[name] = {{"_soundName", name}, {ClipsField, Json::array({name})}};
  bundle.Sounds[name].update(fields);
}

}  // namespace

Json GameBundle::Bank() const {
  auto configs = Json::array();
  for (auto& sound : Sounds) configs.push_back(sound);
  return {{"type", TypeInfo::Of<SoundBank>().Name}, {"_soundConfigs", configs}};
}

// The checksum covers paths, not contents: the name changes when a file or description joins or
// leaves, but not when one is edited.
std::string GameBundle::Name() const {
  std::string paths;
  for (auto& [path, location] : Files) paths += path + '\n';
  for (auto& description : Descriptions) paths += description.Entry().Path + '\n';
  return Format("{0}-{1:08x}", Key, Bundle::Checksum(paths));
}

std::string GameBundle::Bytes() const {
  // Sorted by path, so the order in which files were added doesn't show in the bytes. The bank has
  // no file of its own and is written from `Sounds`, if there are any.
  std::map<std::string, std::string> contents;
  for (auto& [path, location] : Files) contents[path] = Host::Files::Read(location.File());
  if (!Sounds.empty()) contents[BankKey() + ".asset.json"] = JsonText(Bank());
  return Bundle::PackContents(contents);
}

// The catalogue takes in every parcel, but only files of wanted ones are offered to folders and
// patterns. The rest get in when a key or a link names them.
GameBundles::GameBundles(const Parcels& parcels) {
  std::vector<CatalogueEntry> entries;
  std::set<std::string> offered;
  for (auto& [name, parcel] : parcels) {
    for (auto& entry : parcel.Entries) {
      auto file = (entries.emplace_back(entry).Folder / entry.Path).string();
      if (parcel.IsWanted) offered.insert(file);
      if (name.starts_with("shared.")) _sharedFiles.insert(file);
    }
  }
  // Makes the result independent of the parcels' order.
  std::ranges::stable_sort(entries, {}, &CatalogueEntry::Path);
  _catalogue = Make<Catalogue>("game", std::move(entries));
  for (auto& location : _catalogue->Locations()) {
    auto file = location.File().string();
    _byFile[file] = location;
    if (offered.contains(file)) _offered.push_back(location);
  }
}

AssetLocation GameBundles::Locate(const std::string& key) const {
  if (auto location = Catalogue::Locate({_catalogue}, key, TypeInfo::Of<Asset>())) return location;
  throw KeyNotFoundException(Format("there is no asset \"{0}\"", key));
}

std::vector<GameBundle> GameBundles::For(const std::vector<GamePacket::Item>& items) {
  _bundles.clear();
  // The lookup alone creates the bundle, empty for now.
  for (auto& item : items) _bundles[item.BundleName];
  for (auto& location : _offered)
    if (auto& key = location.PrimaryKey(); IsDescription(location))
      _bundles[key.substr(0, key.size() - DescriptionEnding.size())].Descriptions.push_back(location);
  // A loop of its own, because a description found late in the first one may still turn a folder
  // into a bundle.
  for (auto& location : _offered)
    if (auto key = BundleFolderOf(location); !key.empty() && !IsDescription(location)) Add(_bundles[key], location);

  std::vector<GameBundle> complete;
  for (auto& [key, bundle] : _bundles) {
    bundle.Key = key;
    // The shared one first and the lesson's last, so that each can change what the one before says.
    std::ranges::stable_sort(bundle.Descriptions, {}, [&](auto& description) {
      // Pairs sort false before true: shared gives (false, false), the activity's own (true,
      // false), and a lesson's (true, true).
      return std::pair(!_sharedFiles.contains(description.File()), description.Entry().Path.starts_with("lessons/"));
    });
    for (auto& description : bundle.Descriptions) FollowDescription(bundle, description);
    // After the descriptions, because `Hold` must know whether there are sounds: then the bank's
    // key needs no file.
    for (auto& item : items)
      if (item.BundleName == key && !item.ContentPath.empty()) Hold(bundle, item.ContentPath);
    Complete(bundle);
    complete.push_back(bundle);
  }
  return complete;
}

// The innermost folder that is named like a bundle.
std::string GameBundles::BundleFolderOf(const AssetLocation& location) const {
  // The search runs from the end and skips the file's name. With bundles "pets" and "cats",
  // "pets/cats/Meow.ogg" belongs to "cats"; with "pets" alone, it belongs to that. An empty result
  // means no bundle's folder.
  auto steps = Split(location.Entry().Path, '/');
  auto folder = std::find_if(steps.rbegin() + 1, steps.rend(), [&](auto& step) { return _bundles.contains(step); });
  return folder == steps.rend() ? "" : *folder;
}

void GameBundles::FollowDescription(GameBundle& bundle, const AssetLocation& description) const {
  auto file = description.File().string();
  BundleDescription wishes;
  JsonReader(AuthoredRules(), file).Read(wishes, ParseJson(Files::Read(file), file));
  try {
    for (auto& key : wishes.Holds) {
      // A plain key must exist, or `Hold` throws. A pattern may match nothing, and for a plain key
      // the loop below has nothing to do.
      if (!IsPattern(key)) Hold(bundle, key);
      for (auto& location : Matching(bundle, key)) Add(bundle, location);
    }
    for (auto& [name, fields] : wishes.Sounds) {
      // Read only to check the fields; the result is dropped, and `SetUpSound` works on the JSON
      // itself.
      JsonReader(AuthoredRules(), name).ReadObject(TypeInfo::Of<SoundConfig>(), fields);
      if (!IsPattern(name)) SetUpSound(bundle, name, fields);
      for (auto& location : Matching(bundle, name))
        if (location.Gives(TypeInfo::Of<AudioClip>())) SetUpSound(bundle, location.PrimaryKey(), fields);
    }
    // Waits until all entries have been applied, so that clips which this description replaces
    // aren't looked for. Clips held for an earlier description stay.
    for (auto& sound : bundle.Sounds)
      for (auto& clip : sound[ClipsField]) Hold(bundle, clip);
  } catch (const std::exception& error) {
    throw InvalidOperationException(Format("{0}: {1}", file, error.what()));
  }
}

// "*" means the bundle's own folder; "narr_*" also reaches what lies in no bundle's.
AssetLocations GameBundles::Matching(const GameBundle& bundle, std::string_view pattern) const {
  AssetLocations found;
  if (!IsPattern(pattern)) return found;
  pattern.remove_suffix(1);
  for (auto& location : _offered) {
    if (!location.PrimaryKey().starts_with(pattern)) continue;
    auto folder = BundleFolderOf(location);
    // A file in another bundle's folder isn't matched by any pattern; a description has to name
    // its key.
    if (folder == bundle.Key || (folder.empty() && !pattern.empty())) found.push_back(location);
  }
  return found;
}

void GameBundles::Hold(GameBundle& bundle, const std::string& key) const {
  // A file that is already in the bundle satisfies the key, even where `Locate` would choose
  // another with the same key.
  bool isThere = std::ranges::any_of(bundle.Files, [&](auto& file) { return file.second.PrimaryKey() == key; });
  if (!isThere && (key != bundle.BankKey() || bundle.Sounds.empty())) Add(bundle, _byFile.at(Locate(key).File()));
}

// Loads each file as the game would, and adds those that it names.
void GameBundles::Complete(GameBundle& bundle) const {
  std::vector<std::string> problems;
  // Goes over a copy, because `Add` puts new files into the same map. `ProblemWith` comes first:
  // the links are known once the file has been loaded.
  for (auto& [path, location] : std::map(bundle.Files)) {
    if (auto problem = Packer::ProblemWith(location)) problems.push_back(*problem);
    for (auto& named : The<LoadedAssets>().LinkedFrom(location.File()))
      if (auto found = _byFile.find(named); found != _byFile.end()) Add(bundle, found->second);
  }

  AssetLocations all;
  for (auto& [path, location] : bundle.Files) all.push_back(location);
  std::ranges::copy(Packer::TwinsAmong(all), std::back_inserter(problems));
  // A bundle without files passes if something describes it.
  if (all.empty() && bundle.Descriptions.empty()) problems.push_back(Format("the bundle \"{0}\" is empty", bundle.Key));
  if (!problems.empty()) throw InvalidOperationException(Format("{0}", fmt::join(problems, "\n")));

  // Descriptions count here too: shared files under an activity's own description don't make a
  // shared bundle.
  std::ranges::copy(bundle.Descriptions, std::back_inserter(all));
  bundle.IsShared = std::ranges::all_of(all, [&](auto& location) { return _sharedFiles.contains(location.File()); });
}

}  // namespace Ombrel
