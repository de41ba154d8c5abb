#include "host/reporting/ErrorReportSettings.h"

namespace Host {

void ErrorReportOptions::Describe(Description<ErrorReportOptions>& d) {
  d.Field("address", &ErrorReportOptions::Address)
      .Field("environment", &ErrorReportOptions::Environment)
      .Field("sampleRate", &ErrorReportOptions::SampleRate)
      .Field("traceSampleRate", &ErrorReportOptions::TraceSampleRate);
}

void ErrorReportSettings::Describe(Description<ErrorReportSettings>& d) {
  d.Field("options", &ErrorReportSettings::Options);
}

}  // namespace Host
