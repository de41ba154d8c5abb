/*
 * Replaces and looks up headers by a linear search that ignores case; a header that is replaced
 * moves to the end of the order.
 */
#include "host/web/WebHeaders.h"

#include "host/core/Text.h"

namespace Host {

void WebHeaders::Set(std::string name, std::string value) {
  std::erase_if(_headers, [&](auto& header) { return EqualIgnoringCase(header.first, name); });
  Add(std::move(name), std::move(value));
}

std::optional<std::string> WebHeaders::Find(std::string_view name) const {
  for (auto& [each, value] : _headers)
    if (EqualIgnoringCase(each, name)) return value;
  return std::nullopt;
}

}  // namespace Host
