#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Host {

// The headers of a request or a reply, in their order. Names are compared without regard to case.
class WebHeaders {
 public:
  void Add(std::string name, std::string value) { _headers.emplace_back(std::move(name), std::move(value)); }
  void Set(std::string name, std::string value);                 // in place of all of that name
  std::optional<std::string> Find(std::string_view name) const;  // the first of that name

  auto begin() const { return _headers.begin(); }
  auto end() const { return _headers.end(); }
  bool empty() const { return _headers.empty(); }

 private:
  std::vector<std::pair<std::string, std::string>> _headers;
};

}  // namespace Host
