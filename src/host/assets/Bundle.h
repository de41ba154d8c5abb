#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <string_view>

#include "host/core/Files.h"

namespace Host {

// Files that travel as one. A bundle's first line is its index, {"path": size, ...}; their bytes follow.
struct Bundle {
  static std::string Pack(const std::map<std::string, Files::Path>& filesByPath);
  static void Unpack(std::string_view bytes, const Files::Path& folder);  // a FormatException if they are no bundle
  static bool IsUnpackedIn(const Files::Path& folder);                    // with every file at its full size
  static std::uint32_t Checksum(std::string_view bytes);                  // CRC-32

  std::string Address;  // on the web, or a file
  std::string Name, Version;
  std::uint32_t Crc = 0;   // 0 is not tested
  std::uint64_t Size = 0;  // 0 is unknown
};

}  // namespace Host
