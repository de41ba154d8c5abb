#include "host/json/Json.h"

#include "host/core/Text.h"

namespace Host {

// Copying and writing a document go down its tree on the stack, so its depth must have an end.
static bool IsTooDeep(std::string_view text) {
  constexpr int deepest = 128;
  int depth = 0;
  for (std::size_t i = 0; i < text.size() && depth <= deepest; ++i) {
    auto rest = text.substr(i);
    if (rest[0] == '"') {
      for (++i; i < text.size() && text[i] != '"'; ++i) i += text[i] == '\\';
    } else if (rest.starts_with("//")) {
      i += std::min(rest.find_first_of("\r\n"), rest.size());
    } else if (rest.starts_with("/*")) {
      i += std::min(rest.find("*/", 2), rest.size()) + 1;
    } else {
      depth += (rest[0] == '[' || rest[0] == '{') - (rest[0] == ']' || rest[0] == '}');
    }
  }
  return depth > deepest;
}

// The library's own words, without its error number and the piece of text that it quotes: that may be a secret.
static std::string_view Reason(const Json::exception& error) {
  std::string_view reason = error.what();
  reason.remove_prefix(reason.find("] ") + 2);
  return reason.substr(0, reason.find("; last read"));
}

Json ParseJson(std::string_view text, std::string_view source) {
  auto fail = [&](std::string_view reason) {
    return JsonError(Format("{0}{1}{2}", source, source.empty() ? "" : ": ", reason));
  };
  if (IsBlank(text)) return nullptr;
  if (IsTooDeep(text)) throw fail("the document is nested too deeply");
  try {
    return Json::parse(text, nullptr, /*allow_exceptions=*/true, /*ignore_comments=*/true);
  } catch (const Json::exception& error) {
    throw fail(Reason(error));
  }
}

std::string JsonText(const Json& json, JsonLayout layout) {
  return json.dump(layout == JsonLayout::Indented ? 2 : -1, ' ', false, Json::error_handler_t::replace);
}

}  // namespace Host
