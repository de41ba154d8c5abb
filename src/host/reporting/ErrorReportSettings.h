#pragma once
#include <string>

#include "host/assets/Asset.h"
#include "host/types/Description.h"

namespace Host {

// Where reports go, and how many of them.
struct ErrorReportOptions {
  static void Describe(Description<ErrorReportOptions>& d);

  std::string Address;  // without one nothing is sent
  std::string Environment;
  float SampleRate = 1;       // the share of messages and errors that is sent
  float TraceSampleRate = 0;  // the same for transactions
};

// The built-in asset that the error-reporting client starts with. A subclass has the last word on its options.
class ErrorReportSettings : public Asset {
 public:
  static constexpr auto ResourceName = "ErrorReportSettings";
  static void Describe(Description<ErrorReportSettings>& d);

  virtual void Configure(ErrorReportOptions& options) const {}

  ErrorReportOptions Options;
};

}  // namespace Host
