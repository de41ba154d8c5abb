#include "shell/signin/UrlUtilities.h"

#include <algorithm>

#include "host/core/Text.h"

namespace Ombrel::Shell::UrlUtilities {

using namespace Host;

constexpr char URLComponentSplitKey = '&', ComponentPairSplitKey = '=';

std::map<std::string, std::string> ParseQueryString(std::string_view query) {
  query.remove_prefix(std::min(query.find_first_not_of('?'), query.size()));
  std::map<std::string, std::string> pairs;
  for (std::string_view piece : Split(query, URLComponentSplitKey)) {
    auto split = piece.find(ComponentPairSplitKey);
    std::string key(Trim(piece.substr(0, split)));
    if (!key.empty()) pairs[key] = split == piece.npos ? "" : Trim(piece.substr(split + 1));
  }
  return pairs;
}

}  // namespace Ombrel::Shell::UrlUtilities
