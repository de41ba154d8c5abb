/*
 * Sends both reports as soon as the component is created, the message before the error, and keeps
 * no state.
 */
#include "backend/error-reporting/ErrorReportingConfigTesting.h"

#include "host/reporting/ErrorReports.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::CrashReporting {

void ErrorReportingConfigTesting::OnCreated() {
  The<ErrorReports>().SendMessage("Test event", LogLevel::Info);
  The<ErrorReports>().SendError(Exception());
}

}  // namespace Ombrel::Keldra::Reading::CrashReporting
