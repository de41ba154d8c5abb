#pragma once
#include <string>

#include "legacy/framework/logging/ILogService.h"
#include "legacy/web/activities/IReadingActivityService.h"

namespace Ombrel {

using Keldra::Reading::Activities::ErrorSeverity;
using Keldra::Reading::Activities::IReadingActivityService;
using LogServices::Interfaces::V1::Interfaces::ILogService;

// A fatal line in a class's own log, and the same in the platform's.
inline void LogAndReport(ILogService& log, IReadingActivityService& platform, const std::string& message,
                         ErrorSeverity severity = ErrorSeverity::ERROR) {
  log.Fatal(message);
  platform.ReportError(severity, message);
}

}  // namespace Ombrel
