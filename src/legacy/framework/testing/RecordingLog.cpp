/*
 * Turns log calls into lines of text in call order, formatted calls going through the plain one.
 */
#include "legacy/framework/testing/RecordingLog.h"

#include "host/core/Text.h"
#include "host/types/Enums.h"

using namespace Host;

namespace Ombrel::LogServices::Testing {

void RecordingLog::Log(Severity severity, std::string_view message, const Error& exception) {
  if (!ShouldLogSeverity(severity)) return;
  _lines.push_back(Format("{0}: {1}", NameOf(severity), message));
  // The error is added to the line just pushed, so the push must come first; an empty error leaves
  // the line as it is.
  if (exception) _lines.back() += Format(" ({0})", exception.Message());
}

void RecordingLog::LogFormat(Severity severity, const Interfaces::V1::Interfaces::FormatProvider&,
                             std::string_view format, fmt::format_args args) {
  Log(severity, FormatWith(format, args), {});
}

RecordingLog::Severity RecordingLog::Mask() const {
  auto troubles = Severity::Warning | Severity::Fatal;
  return KeepsInfo ? troubles | Severity::Info : troubles;
}

}  // namespace Ombrel::LogServices::Testing
