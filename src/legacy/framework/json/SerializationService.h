/*
 * Turns JSON text into objects and back, with each direction run inside Reporting under an
 * exception type of its own. The service keeps no state, so calls do not depend on each other.
 */
#pragma once
#include <string>
#include <string_view>

#include "legacy/framework/json/IDynamicObject.h"
#include "legacy/framework/json/JsonException.h"

namespace Ombrel::Core::SerializationService::Json {

// clang-format off
struct JsonException : Host::Exception { using Exception::Exception; };
// Neither of these two derives from the other, so a handler for both must catch JsonException.
struct JsonSerializationException : JsonException { using JsonException::JsonException; };
struct JsonDeserializationException : JsonException { using JsonException::JsonException; };
// clang-format on

// JSON without the legacy side's rules: members have the names of their fields.
class JsonService final : public Host::Object {
 public:
  template <class T>
  auto Deserialize(std::string_view json) {
    // Parsing and reading both happen within the lambda, so malformed text and a value that does
    // not fit are reported alike.
    return JsonServices::V1::Exceptions::Reporting<JsonDeserializationException>(
        [&] { return Host::Read<JsonServices::V1::Interfaces::ReadAs<T>>(Host::ParseJson(json)); });
  }

  template <class T>
  std::string Serialize(const T& obj, bool withIndentation) {
    const auto layout = withIndentation ? Host::JsonLayout::Indented : Host::JsonLayout::Compact;
    // Building the tree and turning it into text share one lambda for the same reason.
    return JsonServices::V1::Exceptions::Reporting<JsonSerializationException>(
        [&] { return Host::JsonText(Host::Write(obj), layout); });
  }
};

namespace Interfaces {
using IJsonService = JsonService;
}

}  // namespace Ombrel::Core::SerializationService::Json
