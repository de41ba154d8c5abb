#pragma once
#include <string>

#include "host/reporting/ErrorReportSettings.h"

// The app's settings for error reports: one in five is sent, marked with the kind of build.
class ErrorReportOptionsConfiguration final : public Host::ErrorReportSettings {
 public:
  static void Describe(Host::Description<ErrorReportOptionsConfiguration>& d) { d.Bases<ErrorReportSettings>(); }
  static std::string GetEnvironment();

  void Configure(Host::ErrorReportOptions& options) const override;
};
