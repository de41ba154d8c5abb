#pragma once
#include <map>
#include <set>
#include <string>
#include <vector>

#include "host/assets/Packer.h"
#include "packer/GamePacket.h"

namespace Ombrel {

// What one bundle of a legacy game holds. It needs no other: all that its files name is in it, or built in.
struct GameBundle {
  std::string Key;
  std::map<std::string, Host::AssetLocation> Files;  // by their paths
  Host::AssetLocations Descriptions;                 // its "KEY.bundle.json" files, which don't travel
  Host::Json Sounds = Host::Json::object();          // the fields of each, by name: its sound bank, if there are any
  bool IsShared = true;                              // it has nothing of the game's own

  std::string BankKey() const { return Key + "-SoundBank"; }
  Host::Json Bank() const;
  std::string Name() const;  // the same for all lessons whose bundle has the same files
  std::string Bytes() const;
};

// Sorts one lesson's content into the bundles that its game asks for. docs/legacy-content.md tells the rules.
class GameBundles {
 public:
  explicit GameBundles(const Host::Parcels& parcels);

  Host::AssetLocation Locate(const std::string& key) const;  // throws if there is none
  // Those that are described and those that the items name. Throws with a line for each file that is wrong.
  std::vector<GameBundle> For(const std::vector<GamePacket::Item>& items);

 private:
  void FollowDescription(GameBundle& bundle, const Host::AssetLocation& description) const;
  void Hold(GameBundle& bundle, const std::string& key) const;
  Host::AssetLocations Matching(const GameBundle& bundle, std::string_view pattern) const;
  void Complete(GameBundle& bundle) const;
  std::string BundleFolderOf(const Host::AssetLocation& location) const;  // empty if it lies in none

  Host::Shared<const Host::Catalogue> _catalogue;
  Host::AssetLocations _offered;  // all but the words that the lesson doesn't mention
  std::map<std::string, Host::AssetLocation> _byFile;
  std::set<std::string> _sharedFiles;
  std::map<std::string, GameBundle> _bundles;
};

}  // namespace Ombrel
