#pragma once
#include <fmt/format.h>

#include <locale>
#include <optional>
#include <string_view>

#include "host/core/Error.h"
#include "legacy/framework/logging/LogSeverity.h"

namespace Ombrel::LogServices::Interfaces::V1::Interfaces {

// The culture of the arguments that a format asks for with "{0:L}"; none is the neutral one.
using FormatProvider = std::optional<std::locale>;

// The logger of one class of the legacy side. Its lines carry its tag, by which the writers choose and shape them.
class ILogService {
 public:
  virtual ~ILogService() = default;

  void Info(std::string_view message, const Host::Error& exception = {}) {
    Log(Enum::LogSeverity::Info, message, exception);
  }
  void Warn(std::string_view message, const Host::Error& exception = {}) {
    Log(Enum::LogSeverity::Warning, message, exception);
  }
  void Fatal(std::string_view message, const Host::Error& exception = {}) {
    Log(Enum::LogSeverity::Fatal, message, exception);
  }

  void InfoFormat(std::string_view format, const auto&... args) { InfoFormat(std::nullopt, format, args...); }
  void WarnFormat(std::string_view format, const auto&... args) { WarnFormat(std::nullopt, format, args...); }
  void FatalFormat(std::string_view format, const auto&... args) { FatalFormat(std::nullopt, format, args...); }
  void InfoFormat(const FormatProvider& provider, std::string_view format, const auto&... args) {
    LogFormat(Enum::LogSeverity::Info, provider, format, fmt::make_format_args(args...));
  }
  void WarnFormat(const FormatProvider& provider, std::string_view format, const auto&... args) {
    LogFormat(Enum::LogSeverity::Warning, provider, format, fmt::make_format_args(args...));
  }
  void FatalFormat(const FormatProvider& provider, std::string_view format, const auto&... args) {
    LogFormat(Enum::LogSeverity::Fatal, provider, format, fmt::make_format_args(args...));
  }

  bool ShouldLogSeverity(Enum::LogSeverity logSeverity) const { return Covers(Mask(), logSeverity); }

  // Only the writers' rules decide what is written, so setting it changes nothing.
  // clang-format off
  [[deprecated("Direct access to log severity is obsolete. Use log configuration instead.")]]
  Enum::LogSeverity LogSeverity() const { return Mask(); }
  [[deprecated("Direct access to log severity is obsolete. Use log configuration instead.")]]
  void SetLogSeverity(Enum::LogSeverity) {}
  // clang-format on

 protected:
  virtual void Log(Enum::LogSeverity logSeverity, std::string_view message, const Host::Error& exception) = 0;
  virtual void LogFormat(Enum::LogSeverity logSeverity, const FormatProvider& provider, std::string_view format,
                         fmt::format_args args) = 0;
  virtual Enum::LogSeverity Mask() const = 0;  // of what some writer would write
};

}  // namespace Ombrel::LogServices::Interfaces::V1::Interfaces
