#include "host/assets/Bundle.h"

#include <zlib.h>

#include <algorithm>

#include "host/core/OrderedMap.h"

namespace Host {

using BundleIndex = OrderedMap<std::string, std::int64_t>;

static constexpr auto IndexFile = ".index";

static BundleIndex ReadIndex(std::string_view line) {
  try {
    if (auto json = ParseJson(line); json.is_object()) return Read<BundleIndex>(json);
  } catch (const JsonError&) {
  }
  throw NoBundleException("it is no bundle");
}

std::string Bundle::Pack(const std::map<std::string, Files::Path>& filesByPath) {
  std::map<std::string, std::string> bytesByPath;
  for (auto& [path, file] : filesByPath) bytesByPath[path] = Files::Read(file);
  return PackContents(bytesByPath);
}

std::string Bundle::PackContents(const std::map<std::string, std::string>& bytesByPath) {
  auto index = Json::object();
  std::string contents;
  for (auto& [path, bytes] : bytesByPath) {
    index[path] = bytes.size();
    contents += bytes;
  }
  return JsonText(index) + '\n' + contents;
}

static std::uint32_t Continue(std::uint32_t checksum, std::string_view bytes) {
  return static_cast<std::uint32_t>(crc32_z(checksum, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

std::uint32_t Bundle::Checksum(std::string_view bytes) { return Continue(0, bytes); }

// The index stays beside the files, with a checksum of it and them in a second line.
void Bundle::Unpack(std::string_view bytes, const Files::Path& folder) {
  auto write = [&](const Files::Path& path, std::string_view content) {
    Files::Draft draft(folder / path);
    draft.Append(content);
    draft.PutInPlace();
  };
  auto line = bytes.substr(0, bytes.find('\n'));
  bytes.remove_prefix(std::min(line.size() + 1, bytes.size()));
  auto checksum = Checksum(line);
  for (auto& [path, size] : ReadIndex(line)) {
    if (size < 0 || size > std::ssize(bytes)) throw NoBundleException("it is cut short");
    auto content = bytes.substr(0, size);
    write(Files::Confined(path), content);
    checksum = Continue(checksum, content);
    bytes.remove_prefix(size);
  }
  write(IndexFile, Format("{0}\n{1}", line, checksum));
}

bool Bundle::IsUnpackedIn(const Files::Path& folder) {
  if (!Files::Exists(folder / IndexFile)) return false;
  try {
    auto index = Files::Read(folder / IndexFile);
    auto line = std::string_view(index).substr(0, index.find('\n'));
    auto checksum = Checksum(line);
    for (auto& [path, size] : ReadIndex(line))
      checksum = Continue(checksum, Files::Read(folder / Files::Confined(path)));
    return index == Format("{0}\n{1}", line, checksum);
  } catch (const Exception&) {
    return false;
  }
}

}  // namespace Host
