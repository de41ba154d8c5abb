#pragma once
#include <map>
#include <string>
#include <string_view>

namespace Ombrel::Shell::UrlUtilities {

// The pairs of "?a=1&b=2", trimmed and not decoded. A value may hold "="; of a repeated key the last wins.
std::map<std::string, std::string> ParseQueryString(std::string_view query);

}  // namespace Ombrel::Shell::UrlUtilities
