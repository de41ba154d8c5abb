#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/types/Description.h"

namespace Ombrel::GameSdk::V1::inline Payloads {

// One of a child's properties as the platform keeps it.
struct PlayerPropertyPayload {
  static void Describe(Host::Description<PlayerPropertyPayload>& d) {
    d.Field("Key", &PlayerPropertyPayload::Key)
        .Field("Type", &PlayerPropertyPayload::Type)
        .Field("Value", &PlayerPropertyPayload::Value);
  }

  std::optional<std::string> Key;
  std::string Type;   // "bool", "int32", "int64", "uint32", "uint64", "single", "double" or "string"
  std::string Value;  // JSON text
};

struct PlayerPropertiesPayload {
  static void Describe(Host::Description<PlayerPropertiesPayload>& d) {
    d.Field("Properties", &PlayerPropertiesPayload::Properties);
  }

  std::vector<PlayerPropertyPayload> Properties;
};

using IPlayerPropertyPayload = PlayerPropertyPayload;
using IPlayerPropertiesPayload = PlayerPropertiesPayload;

}  // namespace Ombrel::GameSdk::V1::inline Payloads
