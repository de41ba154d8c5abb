#pragma once
#include <cstdint>
#include <set>
#include <string>
#include <vector>

#include "host/core/Log.h"
#include "host/frame/Facility.h"
#include "host/reporting/ErrorReportSettings.h"

namespace Host {

// The error-reporting client. It posts each report as one JSON object to the address of its options, and
// never minds what becomes of it. What the app logs as errors it reports by itself.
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
  void Dispose() override;

  void SendMessage(const std::string& text, LogLevel level = LogLevel::Info);
  void SendError(const Error& error);

  Transaction Open(std::string name, std::string operation);
  void Finish(const Transaction& transaction);

 private:
  void Listen();
  void ReportLog();
  bool IsDrawn(float rate) const;
  void Post(Json report) const;

  ErrorReportOptions _options;
  Log::Writer _writerBefore;
  std::set<std::string> _known;        // lines of this run: some errors come back in every frame
  std::vector<std::string> _newLines;  // of this frame
};

}  // namespace Host
