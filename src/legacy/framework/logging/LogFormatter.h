#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "host/frame/WallClock.h"

namespace Ombrel::LogServices::V1 {
namespace Core {

// Fills a line's template, in this order: "{tag}"; "{year}", "{month}", "{day}", "{hour}", "{minute}", "{second}"
// and "{millisecond}"; each variable's key; "{message}". So nothing within the message is replaced.
class LogFormatter final : public Host::Object {
 public:
  using Variables = std::vector<std::pair<std::string, std::string>>;

  std::string Format(std::string_view format, std::string_view message, std::string_view tag = {},
                     Host::WallClock::Moment dateTime = Host::The<Host::WallClock>().LocalNow(),
                     const Variables& variables = {}) const;
};

}  // namespace Core

namespace Interfaces {
using ILogFormatter = Core::LogFormatter;
}

}  // namespace Ombrel::LogServices::V1
