#pragma once

#include <map>
#include <string>

#include "sample/platform/Progress.h"

namespace Sample {

/// Everything that requests change, on top of what the accounts file says.
struct Memory {
  std::map<std::string, std::string> Sessions;           ///< Account ids by token fingerprint.
  std::map<std::string, std::string> DefaultClassrooms;  ///< By account id.
  std::map<std::string, int> PicturePasswords;           ///< By child id.
  std::map<std::string, Progress> Children;              ///< By child id.
};
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Memory, Sessions, DefaultClassrooms, PicturePasswords, Children)

}  // namespace Sample
