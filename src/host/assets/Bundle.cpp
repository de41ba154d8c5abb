#include "host/assets/Bundle.h"

#include <zlib.h>

#include <algorithm>

#include "host/core/OrderedMap.h"
#include "host/types/Description.h"

namespace Host {

using Index = OrderedMap<std::string, std::int64_t>;

static constexpr auto IndexFile = ".index";

static Index ReadIndex(std::string_view line) {
  try {
    if (auto json = ParseJson(line); json.is_object()) return Read<Index>(json);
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

void Bundle::Unpack(std::string_view bytes, const Files::Path& folder) {
  auto write = [&](const Files::Path& path, std::string_view content) {
    Files::Draft draft(folder / path);
    draft.Append(content);
    draft.PutInPlace();
  };
  auto line = bytes.substr(0, bytes.find('\n'));
  bytes.remove_prefix(std::min(line.size() + 1, bytes.size()));
  for (auto& [path, size] : ReadIndex(line)) {
    if (size < 0 || size > std::ssize(bytes)) throw NoBundleException("it is cut short");
    write(Files::Confined(path), bytes.substr(0, size));
    bytes.remove_prefix(size);
  }
  write(IndexFile, line);
}

bool Bundle::IsUnpackedIn(const Files::Path& folder) {
  if (!Files::Exists(folder / IndexFile)) return false;
  try {
    auto index = ReadIndex(Files::Read(folder / IndexFile));
    return std::all_of(index.begin(), index.end(), [&](auto& entry) {
      std::error_code error;
      auto size = std::filesystem::file_size(folder / Files::Confined(entry.first), error);
      return !error && std::cmp_equal(size, entry.second);
    });
  } catch (const Exception&) {
    return false;
  }
}

std::uint32_t Bundle::Checksum(std::string_view bytes) {
  return static_cast<std::uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

}  // namespace Host
