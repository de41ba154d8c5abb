#include "host/json/Json.h"

#include "host/core/Text.h"

namespace Host {

// Copying and writing a document go down its tree on the stack, and each look-up in an object walks its members, so
// both must have an end. Comments end here where they end for the parser. Empty if all is well.
static std::string_view ExcessIn(std::string_view text) {
  constexpr std::size_t deepest = 128, mostMembers = 10'000;
  std::vector<std::size_t> members(1);  // of the objects and arrays that are open
  for (std::size_t i = 0; i < text.size(); ++i) {
    auto rest = text.substr(i);
    if (rest[0] == '"') {
      for (++i; i < text.size() && text[i] != '"'; ++i) i += text[i] == '\\';
    } else if (rest.starts_with("//")) {
      i += std::min(rest.find_first_of(std::string_view("\r\n\0", 3)), rest.size());
    } else if (rest.starts_with("/*")) {
      i += std::min(rest.find("*/", 2), rest.size()) + 1;
    } else if (rest[0] == '[' || rest[0] == '{') {
      members.push_back(0);
      if (members.size() > deepest + 1) return "the document is nested too deeply";
    } else if (rest[0] == ']' || rest[0] == '}') {
      if (members.size() > 1) members.pop_back();
    } else if (rest[0] == ':') {
      if (++members.back() > mostMembers) return "an object has too many members";
    }
  }
  return {};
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
  if (auto excess = ExcessIn(text); !excess.empty()) throw fail(excess);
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
