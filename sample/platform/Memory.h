#pragma once

#include <map>
#include <string>

#include "sample/platform/Progress.h"

namespace Sample {

// Everything that requests change, on top of what the accounts file says.
struct Memory {
  std::map<std::string, std::string> Sessions;           // account ids by token fingerprint
  std::map<std::string, std::string> DefaultClassrooms;  // by account id
  std::map<std::string, int> PicturePasswords;           // by child id
  std::map<std::string, Progress> Children;              // by child id
};
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(Memory, Sessions, DefaultClassrooms, PicturePasswords, Children)

}  // namespace Sample
