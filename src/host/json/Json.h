#pragma once
#include <nlohmann/json.hpp>
#include <string>
#include <string_view>

#include "host/core/Errors.h"

namespace Host {

using Json = nlohmann::ordered_json;  // keeps the order of the document

// Text that is no JSON, or a value that does not fit its field. The message names the place.
struct JsonError : Exception {
  using Exception::Exception;
};

// Blank text gives null; comments are allowed. `source` names the text in an error.
Json ParseJson(std::string_view text, std::string_view source = {});

enum class JsonLayout { Compact, Indented };
std::string JsonText(const Json& json, JsonLayout layout = JsonLayout::Compact);

}  // namespace Host
