#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <string_view>

#include "host/core/Errors.h"
#include "host/core/Files.h"

namespace Host {

// The bytes that were to be unpacked are no bundle.
struct NoBundleException : FormatException {
  using FormatException::FormatException;
};

// Files that travel as one. A bundle's first line is its index, {"path": size, ...}; their bytes follow.
struct Bundle {
  static std::string Pack(const std::map<std::string, Files::Path>& filesByPath);
  static std::string PackContents(const std::map<std::string, std::string>& bytesByPath);
  static void Unpack(std::string_view bytes, const Files::Path& folder);  // or a NoBundleException
  static bool IsUnpackedIn(const Files::Path& folder);                    // every byte as it was packed
  static std::uint32_t Checksum(std::string_view bytes);                  // CRC-32

  std::string Address;  // on the web, or a file
  std::string Name, Version;
  std::uint32_t Crc = 0;   // 0 is not tested
  std::uint64_t Size = 0;  // 0 is unknown
};

}  // namespace Host
