#pragma once
#include <string>
#include <utility>
#include <vector>

#include "host/core/Object.h"
#include "legacy/framework/logging/ILogService.h"

namespace Ombrel::LogServices::Testing {

// A logger that keeps its warnings and errors for the test: "Fatal: message (the error's message)".
class RecordingLog final : public Host::Object, public virtual Interfaces::V1::Interfaces::ILogService {
 public:
  bool KeepsInfo = false;  // "Info: message"

  std::vector<std::string> Take() { return std::exchange(_lines, {}); }

 private:
  using Severity = Interfaces::V1::Enum::LogSeverity;

  void Log(Severity severity, std::string_view message, const Host::Error& exception) override;
  void LogFormat(Severity severity, const Interfaces::V1::Interfaces::FormatProvider& provider, std::string_view format,
                 fmt::format_args args) override;
  Severity Mask() const override;

  std::vector<std::string> _lines;
};

}  // namespace Ombrel::LogServices::Testing
