/*
 * Answers a path with the bytes of the first file that matches it in an ordered list of folders,
 * after refusing paths that lead elsewhere.
 */
#include "sample/platform/ContentNetwork.h"

#include <algorithm>
#include <fstream>
#include <sstream>

namespace Sample {

Reply ContentNetwork::Serve(const std::filesystem::path& path) const {
  // Joining an absolute path would discard the folder. Only a whole part ".." is refused, so a
  // name like "a..b" passes.
  const bool escapes = path.is_absolute() || std::count(path.begin(), path.end(), "..") > 0 ||
                       path.native().find('\0') != std::string::npos;
  if (escapes) return Reply::Failure(403, "Not a content path");

  for (const std::filesystem::path& folder : _folders) {
    // With an error code, a failed look-up moves on to the next folder instead of throwing.
    std::error_code ignored;
    if (!std::filesystem::is_regular_file(folder / path, ignored)) continue;
    std::ifstream file(folder / path, std::ios::binary);
    if (!file) return Reply::Failure(500, "The file cannot be read");
    std::ostringstream bytes;
    bytes << file.rdbuf();
    return {.Body = std::move(bytes).str(),
            .ContentType = path.extension() == ".json" ? "application/json" : "application/octet-stream"};
  }
  return Reply::Failure(404, "No such file");
}

}  // namespace Sample
