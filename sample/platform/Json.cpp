/*
 * Reads and writes whole JSON files and reports failures as runtime errors that name the file
 * concerned.
 */
#include "sample/platform/Json.h"

#include <fstream>
#include <stdexcept>

namespace Sample {

Json ReadJsonFile(const std::filesystem::path& file) {
  std::ifstream stream(file);
  if (!stream) throw std::runtime_error("Cannot open " + file.string());
  try {
    return Json::parse(stream, nullptr, /*allow_exceptions=*/true, /*ignore_comments=*/true);
  } catch (const Json::exception& error) {
    throw std::runtime_error(file.string() + ": " + error.what());
  }
}

void WriteJsonFile(const std::filesystem::path& file, const Json& json) {
  // Made absolute first, because a bare file name has an empty parent path.
  std::filesystem::create_directories(std::filesystem::absolute(file).parent_path());
  const std::string draft = file.string() + ".new";
  std::ofstream stream(draft);
  stream << json.dump(2) << '\n';
  // Closing flushes the last bytes, so the check below also catches a write that fails only now,
  // before the old file is replaced.
  stream.close();
  if (!stream) throw std::runtime_error("Cannot write " + draft);
  std::filesystem::rename(draft, file);
}

}  // namespace Sample
