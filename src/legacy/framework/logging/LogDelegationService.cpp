/*
 * Passes each line to the writers one after another and leaves the filtering to them. Only the
 * severity is checked beforehand, so a wrong one throws even when there are no writers.
 */
#include "legacy/framework/logging/LogDelegationService.h"

#include <bit>

using namespace Host;

namespace Ombrel::LogServices::V1::Core {

// A line has one severity, while masks have several: 4 passes, but 0 and 6, which is 4 and 2
// together, throw.
static void CheckIsSingle(Interfaces::LogSeverity logSeverity) {
  if (!std::has_single_bit(std::uint8_t(logSeverity)))
    throw ArgumentException("Log severity must be Info, Warning or Fatal");
}

void LogDelegationService::Log(LogSeverity logSeverity, std::string_view message, std::string_view tag) {
  Log(logSeverity, message, {}, tag);
}

void LogDelegationService::Log(LogSeverity logSeverity, std::string_view message, const Error& exception,
                               std::string_view tag) {
  CheckIsSingle(logSeverity);
  // An exception from one writer ends the loop, so those after it do not get the line.
  for (auto& writer : _writers) writer->Log(logSeverity, tag, message, exception);
}

void LogDelegationService::LogFormat(LogSeverity logSeverity, std::string_view format, std::string_view tag,
                                     fmt::format_args args) {
  LogFormat(logSeverity, std::nullopt, format, tag, args);
}

void LogDelegationService::LogFormat(LogSeverity logSeverity, const Interfaces::FormatProvider& provider,
                                     std::string_view format, std::string_view tag, fmt::format_args args) {
  CheckIsSingle(logSeverity);
  // The arguments are only referred to, not owned, so a writer has to format them before it
  // returns.
  for (auto& writer : _writers) writer->LogFormat(logSeverity, tag, provider, format, args);
}

Interfaces::LogSeverity LogDelegationService::GetSeverityForTag(std::string_view tag) const {
  LogSeverity mask = LogSeverity::None;
  // Masks of 4 and 6 give 6; without writers the result stays None.
  for (auto& writer : _writers) mask = mask | writer->GetSeverityForTag(tag);
  return mask;
}

}  // namespace Ombrel::LogServices::V1::Core
