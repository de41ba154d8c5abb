#pragma once
#include <map>
#include <string>
#include <string_view>

#include "host/json/Json.h"

namespace Ombrel::Games::Common {

// The fields in which a game keeps the keys of its sounds, by their names in its audio data.
using SoundKeys = std::map<std::string, std::string&>;

// A field that the JSON object lacks stays as it is.
inline void ReadSoundKeys(std::string_view json, const SoundKeys& keys) {
  auto document = Host::ParseJson(json);
  for (auto& [name, key] : keys) key = document.value(name, key);
}

}  // namespace Ombrel::Games::Common
