#include "backend/Types.h"

#include "backend/error-reporting/ErrorReportOptionsConfiguration.h"
#include "backend/error-reporting/ErrorReportingConfigTesting.h"
#include "host/Types.h"

void RegisterBackendTypes() {
  RegisterHostTypes();
  Host::TypeRegistry::Add<ErrorReportOptionsConfiguration,
                          Ombrel::Keldra::Reading::CrashReporting::ErrorReportingConfigTesting>();
}
