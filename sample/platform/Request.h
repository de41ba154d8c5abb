#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "sample/platform/Json.h"

namespace Sample {

// A request as it reached the platform.
struct Request {
  std::string Method;
  std::string Path;
  std::map<std::string, std::string> Headers;               // by their names in lower case
  std::vector<std::pair<std::string, std::string>> Fields;  // the form, decoded, in the order sent
  Json Arguments;                                           // the field "arguments"; null unless it holds JSON
  int Status = 0;                                           // what it was answered with

  // Fills Fields and Arguments from a URL-encoded body.
  void ReadForm(std::string_view body);

  std::optional<std::string> Field(std::string_view name) const;
};

}  // namespace Sample
