#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "host/types/Description.h"
#include "legacy/framework/logging/ILogService.h"

namespace Ombrel::LogServices::V1::Interfaces {

using LogServices::Interfaces::V1::Enum::LogSeverity;
using LogServices::Interfaces::V1::Interfaces::FormatProvider;
using LogServices::Interfaces::V1::Interfaces::ILogService;

// The least severity that a rule lets through, as the mask of all that it does.
enum class LogWriterRuleSeverity : std::uint8_t { Info = 7, Warning = 6, Fatal = 4 };

// What a writer does with the lines of some tags.
struct ILogWriterRule {
  static void Describe(Host::Description<ILogWriterRule>& d);

  std::optional<std::string> Tag;    // a regular expression, searched for anywhere in a tag
  LogWriterRuleSeverity Severity{};  // without one, nothing is written
  std::string Format;                // a template; empty leaves it to the writer
};

// What the options of every writer hold.
struct ILogWriterOptions : Host::Object {
  static void Describe(Host::Description<ILogWriterOptions>& d);

  std::vector<ILogWriterRule> Rules;  // the first that fits a tag holds
  bool UseUtc = false;
};

// Where lines end up. It decides by itself which of them it writes, and in which shape.
class ILogWriter {
 public:
  virtual ~ILogWriter() = default;
  virtual void SetOptions(Host::Shared<ILogWriterOptions> options) = 0;
  virtual void Log(LogSeverity logSeverity, std::string_view tag, std::string_view message,
                   const Host::Error& exception) = 0;
  virtual void LogFormat(LogSeverity logSeverity, std::string_view tag, const FormatProvider& provider,
                         std::string_view format, fmt::format_args args) = 0;
  virtual LogSeverity GetSeverityForTag(std::string_view tag) const = 0;
};

}  // namespace Ombrel::LogServices::V1::Interfaces
