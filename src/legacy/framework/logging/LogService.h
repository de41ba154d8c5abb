#pragma once
#include <string>

#include "legacy/framework/logging/LogDelegationService.h"

namespace Ombrel::LogServices::V1::Core {

// A logger with a fixed tag. It filters nothing, and may be made before there are writers.
class LogService final : public Host::Object, public virtual Interfaces::ILogService {
 public:
  LogService(std::string tag, Host::Shared<Interfaces::ILogDelegationService> logDelegationService);
  static void Describe(Host::Description<LogService>& d);

 private:
  void Log(Interfaces::LogSeverity logSeverity, std::string_view message, const Host::Error& exception) override;
  void LogFormat(Interfaces::LogSeverity logSeverity, const Interfaces::FormatProvider& provider,
                 std::string_view format, fmt::format_args args) override;
  Interfaces::LogSeverity Mask() const override { return _logDelegationService->GetSeverityForTag(_tag); }

  std::string _tag;
  Host::Shared<Interfaces::ILogDelegationService> _logDelegationService;
};

}  // namespace Ombrel::LogServices::V1::Core
