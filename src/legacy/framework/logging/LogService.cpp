/*
 * Adds the logger's tag to each line and hands it to the delegation service, which must not be
 * null since every call goes through it.
 */
#include "legacy/framework/logging/LogService.h"

using namespace Host;

namespace Ombrel::LogServices::V1::Core {

LogService::LogService(std::string tag, Shared<Interfaces::ILogDelegationService> logDelegationService)
    : _tag(std::move(tag)), _logDelegationService(std::move(logDelegationService)) {}

void LogService::Describe(Description<LogService>& d) { d.Bases<ILogService>(); }

void LogService::Log(Interfaces::LogSeverity logSeverity, std::string_view message, const Error& exception) {
  // The tag goes last here, though writers take it before the message. Both are string views, so
  // swapping them would still compile.
  _logDelegationService->Log(logSeverity, message, exception, _tag);
}

void LogService::LogFormat(Interfaces::LogSeverity logSeverity, const Interfaces::FormatProvider& provider,
                           std::string_view format, fmt::format_args args) {
  _logDelegationService->LogFormat(logSeverity, provider, format, _tag, args);
}

}  // namespace Ombrel::LogServices::V1::Core
