#pragma once
#include <cstdint>
#include <string>

#include "host/core/Log.h"
#include "host/frame/Facility.h"
#include "host/reporting/ErrorReportSettings.h"

namespace Host {

// The error-reporting client. It posts each report as one JSON object to the address of its options, and
// never minds what becomes of it.
class ErrorReports final : public Facility {
 public:
  // A named stretch of work that a server can relate its own to.
  struct Transaction {
    std::string Name, Operation, TraceId, SpanId;
    bool IsSampled = false;
    std::int64_t Start = 0;

    std::string TraceHeader() const;  // trace id, span id and 1 or 0, joined by hyphens
  };

  ErrorReports();  // applies the built-in `ErrorReportSettings`, if there are any

  void SendMessage(const std::string& text, LogLevel level = LogLevel::Info);
  void SendError(const Error& error);

  Transaction Open(std::string name, std::string operation);
  void Finish(const Transaction& transaction);

 private:
  bool IsDrawn(float rate) const;
  void Post(Json report) const;

  ErrorReportOptions _options;
};

}  // namespace Host
