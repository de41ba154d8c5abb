/*
 * Builds in memory what the network serves for one legacy game, and writes it only when asked. For
 * each lesson the packet is filled first, because its items tell which bundles the lesson needs.
 * The bundles are checked against the lesson, and then they and the web files are listed in its
 * manifest. The lessons share one file map, so a bundle that several of them need is made once.
 * The constructor throws on a mistake, before WriteTo can touch the network folder.
 */
#include "packer/GamePacker.h"

#include "host/assets/TextAsset.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"

using namespace Host;

namespace Ombrel {

constexpr auto BundlesFolder = "games/", VersionMark = "{gameVersion}";

// Checksums and sizes go by the path with its variables filled.
static void List(Json& manifest, const std::string& key, const std::string& path, const std::string& filledPath,
                 std::string_view bytes) {
  // Bundles and web files share these keys, and "packet" is taken from the start, so a web file
  // can't be called that either.
  if (manifest["assets"].contains(key)) throw InvalidOperationException(Format("two files have the key \"{0}\"", key));
  manifest["assets"][key] = path;
  manifest["crc"][filledPath] = std::to_string(Bundle::Checksum(bytes));
  manifest["asset_sizes"][filledPath] = std::to_string(bytes.size());
}

static void ListWebFiles(Json& manifest, const ActivityContent& content, const Sample::Lesson& lesson) {
  auto files = content.WebFiles();
  for (auto& [key, name] : Read<OrderedMap<std::string, std::string>>(lesson.Document.value("files", Json()))) {
    if (!files.contains(name)) throw KeyNotFoundException(Format("web/{0} is neither a file nor a film", name));
    auto path = lesson.WebPath() + "/" + name;
    // For "cat.mp4" the manifest's path ends in "cat.{videoExtension}", while checksum and size
    // stay under the real name.
    List(manifest, key, Replace(path, ".mp4", ".{videoExtension}"), path, Files::Read(files[name]));
  }
}

static GamePacket PacketOf(const Sample::Lesson& lesson, const GameBundles& content) {
  auto values = lesson.Document.value("packet", Json::object());
  if (!values.contains("skeleton"))
    throw KeyNotFoundException("a legacy lesson needs a \"packet\" with a \"skeleton\"");
  auto skeleton = content.Locate(values["skeleton"]).File();
  // The skeleton has no mark for its own name, and GamePacket throws on a value without a mark.
  values.erase("skeleton");
  return GamePacket(ParseJson(Files::Read(skeleton), skeleton.string()), values);
}

GamePacker::GamePacker(const ActivityContent& content, const std::vector<Sample::Lesson>& lessons) {
  auto versions = Make<Sdk::GameVersionService>();
  auto versionOf = [&](const Sample::Lesson& lesson) { return versions->GetGameAssetsVersion(lesson.Id); };
  // One lesson with a version is enough to demand one of all the others; if none has one, the
  // paths go without.
  bool hasTable = std::ranges::any_of(lessons, [&](auto& lesson) { return versionOf(lesson).has_value(); });
  for (auto& lesson : lessons) {
    _activity = lesson.Activity();
    try {
      if (!lesson.IsLegacy()) throw InvalidOperationException("all lessons of a legacy game must say \"legacy\"");
      if (hasTable && !versionOf(lesson)) throw KeyNotFoundException("its id is not in the game's version table");
      AddLesson(content.OfLesson(lesson.Name), lesson, versionOf(lesson));
    } catch (const std::exception& error) {
      throw InvalidOperationException(Format("{0}: {1}", lesson.File().string(), error.what()));
    }
  }
  // This waits for the last lesson, because a mistake in what the lessons share counts only if
  // each of them has it.
  _check.ThrowIfAnyIsWrong();
}

void GamePacker::AddLesson(const ActivityContent& content, const Sample::Lesson& lesson, const Version& version) {
  GameBundles bundles(content.AllParcels());
  auto packet = PacketOf(lesson, bundles);
  auto packetPath = lesson.ManifestPath() + "/packet.json";
  _files[packetPath] = JsonText(packet.Document(), JsonLayout::Indented);

  Json manifest{{"assets", {{"packet", packetPath}}}};
  auto found = bundles.For(packet.Items());
  _check.AddOfGame(lesson, content, found);
  for (auto& bundle : found) ListBundle(manifest, bundle, version);
  ListWebFiles(manifest, content, lesson);
  _files[lesson.ManifestPath() + "/manifest.json"] = JsonText(manifest, JsonLayout::Indented);
}

// The cache key has no version, so that a new one replaces the old on the device.
void GamePacker::ListBundle(Json& manifest, const GameBundle& bundle, const Version& version) {
  auto owner = bundle.IsShared ? "shared" : _activity;
  // A game's own bundle gets "games/pond/{gameVersion}", filled as "games/pond/v10"; a shared one
  // stays in "games/shared" whatever the version.
  auto folder = BundlesFolder + owner + (version && !bundle.IsShared ? Format("/{0}", VersionMark) : "");
  auto path = Format("{0}/{1}.bundle", folder, bundle.Name());
  auto filledPath = Replace(path, VersionMark, version.value_or(""));
  if (!_files.contains(filledPath)) _files[filledPath] = bundle.Bytes();
  List(manifest, bundle.Key, path, filledPath, _files[filledPath]);
  manifest["cache_keys"][bundle.Key] = owner + "/" + bundle.Name();
}

void GamePacker::WriteTo(const Files::Path& network) const {
  // Without lessons the name is empty, and the path would be that of all games' bundles. The
  // shared folder stays, since other games may list what is in it.
  if (!_activity.empty()) std::filesystem::remove_all(network / BundlesFolder / _activity);
  for (auto& [path, bytes] : _files) Packer::Publish(network / path, bytes);
}

}  // namespace Ombrel
