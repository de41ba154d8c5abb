#include "film/Film.h"

#include <algorithm>
#include <set>

#include "host/assets/Bundle.h"

namespace Ombrel {

using namespace Host;

// Raise it when the same files are to give another film: for a change of the encoding, or of how the host draws.
constexpr int Edition = 1;

// Any text may be a key, perhaps with folders before it or a place in a sheet behind it.
static void AddKeysIn(const Json& value, std::vector<std::string>& keys) {
  if (value.is_structured())
    for (auto& part : value) AddKeysIn(part, keys);
  if (auto text = value.get_ptr<const std::string*>())
    keys.push_back(Files::Path(text->substr(0, text->find('['))).filename());
}

static std::set<std::string> KeysReachedFrom(const std::string& first, const std::vector<Film::Entries>& contents) {
  std::multimap<std::string, Files::Path> documents;
  for (auto& content : contents)
    for (auto& entry : content)
      if (entry.Path.ends_with(".json")) documents.emplace(entry.Key, entry.Folder / entry.Path);

  std::set<std::string> reached;
  for (std::vector<std::string> open{first}; !open.empty();) {
    auto key = std::move(open.back());
    open.pop_back();
    if (!reached.insert(key).second) continue;
    for (auto [each, end] = documents.equal_range(key); each != end; ++each)
      AddKeysIn(ParseJson(Files::Read(each->second), each->second.string()), open);
  }
  return reached;
}

Film::Film(std::string scene, PixelSize size, const std::vector<Entries>& contents)
    : Scene(std::move(scene)), Size(size) {
  auto keys = KeysReachedFrom(Scene, contents);
  for (auto& content : contents)
    std::ranges::copy_if(content, std::back_inserter(Sources.emplace_back()),
                         [&](auto& entry) { return keys.contains(entry.Key); });
}

std::string Film::Digest() const {
  auto recipe = Format("{0} {1} {2}x{3}\n", Edition, Scene, Size.x, Size.y);
  for (auto& content : Sources)
    for (auto& entry : content)
      recipe += Format("{0} {1}\n", entry.Path, Bundle::Checksum(Files::Read(entry.Folder / entry.Path)));
  return Format("{0:016x}", std::hash<std::string>()(recipe));
}

}  // namespace Ombrel
