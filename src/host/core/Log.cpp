#include "host/core/Log.h"

#include <utility>

#include "host/core/Errors.h"
#include "host/types/Enums.h"

namespace Host {

static LogLevel lowestLevel = LogLevel::Info;

static Log::Writer& CurrentWriter() {
  static Log::Writer writer = [](LogLevel level, const std::string& text) {
    fmt::print(stderr, "{}: {}\n", NameOf(level), text);
  };
  return writer;
}

void Log::Write(LogLevel level, const std::string& text) {
  if (level >= lowestLevel) CurrentWriter()(level, text);
}

void Log::Exception(const Host::Error& error) {
  if (!error.Is<OperationCancelledException>()) Write(LogLevel::Exception, error.Text());
}

void Log::SetLowestLevel(LogLevel level) { lowestLevel = level; }

Log::Writer Log::SetWriter(Writer writer) { return std::exchange(CurrentWriter(), std::move(writer)); }

}  // namespace Host
