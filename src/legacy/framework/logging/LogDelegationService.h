#pragma once
#include <vector>

#include "legacy/framework/logging/ILogWriter.h"

namespace Ombrel::LogServices::V1 {
namespace Core {

// Hands the lines of all loggers to every writer, in the order in which those were added.
class LogDelegationService final : public Host::Object {
 public:
  using LogSeverity = Interfaces::LogSeverity;

  void AddLogWriter(Host::Shared<Interfaces::ILogWriter> logWriter) { _writers.push_back(std::move(logWriter)); }

  void Log(LogSeverity logSeverity, std::string_view message, std::string_view tag);
  void Log(LogSeverity logSeverity, std::string_view message, const Host::Error& exception, std::string_view tag);
  void LogFormat(LogSeverity logSeverity, std::string_view format, std::string_view tag, fmt::format_args args);
  void LogFormat(LogSeverity logSeverity, const Interfaces::FormatProvider& provider, std::string_view format,
                 std::string_view tag, fmt::format_args args);
  LogSeverity GetSeverityForTag(std::string_view tag) const;  // all that some writer would write

 private:
  std::vector<Host::Shared<Interfaces::ILogWriter>> _writers;
};

}  // namespace Core

namespace Interfaces {
using ILogDelegationService = Core::LogDelegationService;
}

}  // namespace Ombrel::LogServices::V1
