#pragma once
#include <cstdlib>
#include <optional>
#include <string>

namespace Host::Testing {

// While it lives, a variable of the environment has this value.
class Variable {
 public:
  Variable(const char* name, const std::string& value) : _name(name) {
    if (auto before = std::getenv(name)) _before = before;
    setenv(name, value.c_str(), /*replace=*/true);
  }
  ~Variable() { _before ? setenv(_name, _before->c_str(), true) : unsetenv(_name); }
  Variable(const Variable&) = delete;
  Variable& operator=(const Variable&) = delete;

 private:
  const char* _name;
  std::optional<std::string> _before;
};

}  // namespace Host::Testing
