#include "host/core/Files.h"

#include <fstream>

#include "host/core/Errors.h"
#include "host/core/Text.h"

namespace Host::Files {

std::string Read(const Path& file) {
  std::error_code error;
  auto size = std::filesystem::file_size(file, error);
  if (error) throw IOException(Format("{0} can't be read: {1}", file.string(), error.message()));
  std::string bytes(size, '\0');
  if (!std::ifstream(file, std::ios::binary).read(bytes.data(), static_cast<std::streamsize>(size)))
    throw IOException(Format("{0} can't be read", file.string()));
  return bytes;
}

}  // namespace Host::Files
