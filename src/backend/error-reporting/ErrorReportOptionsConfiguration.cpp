/*
 * Fills in the given options in place: a fixed sample rate, and an environment name asked of the
 * running application.
 */
#include "backend/error-reporting/ErrorReportOptionsConfiguration.h"

#include "host/frame/Application.h"

using namespace Host;

std::string ErrorReportOptionsConfiguration::GetEnvironment() {
  return The<Application>().IsDevelopmentBuild ? "debug" : "release";
}

void ErrorReportOptionsConfiguration::Configure(ErrorReportOptions& options) const {
  options.SampleRate = 0.2f;
  options.Environment = GetEnvironment();
}
