#pragma once
#include <map>
#include <memory>
#include <string>

#include "legacy/framework/logging/ILogWriter.h"
#include "legacy/framework/logging/LogFormatter.h"

namespace Ombrel::LogServices::Engine::V1 {
namespace Core {

using EngineLogWriterRule = LogServices::V1::Interfaces::ILogWriterRule;

// The options of the writer below.
struct EngineLogWriterOptions final : LogServices::V1::Interfaces::ILogWriterOptions {
  static void Describe(Host::Description<EngineLogWriterOptions>& d);

  std::string Format;  // the template for tags whose rule has none; empty writes messages as they are
};

// Writes into the host's log: Info as information, Warning as a warning, Fatal as an error.
class EngineLogWriter final : public Host::Object, public virtual LogServices::V1::Interfaces::ILogWriter {
 public:
  using LogSeverity = LogServices::V1::Interfaces::LogSeverity;
  using ILogFormatter = LogServices::V1::Interfaces::ILogFormatter;

  explicit EngineLogWriter(Host::Injected<ILogFormatter> logFormatter) : _logFormatter(std::move(logFormatter)) {}
  static void Describe(Host::Description<EngineLogWriter>& d);

  LogSeverity DefaultSeverity = LogSeverity::Warning | LogSeverity::Fatal;  // for tags without a rule

  void SetOptions(Host::Shared<LogServices::V1::Interfaces::ILogWriterOptions> options) override;
  void Log(LogSeverity logSeverity, std::string_view tag, std::string_view message,
           const Host::Error& exception) override;
  void LogFormat(LogSeverity logSeverity, std::string_view tag,
                 const LogServices::V1::Interfaces::FormatProvider& provider, std::string_view format,
                 fmt::format_args args) override;
  LogSeverity GetSeverityForTag(std::string_view tag) const override;

 private:
  class Pattern;

  const EngineLogWriterRule* GetRuleForTag(std::string_view tag) const;
  bool ShouldLogSeverityForTag(std::string_view tag, LogSeverity severity) const;
  bool HasCustomFormatting(std::string_view tag) const { return !GetFormatForTag(tag).empty(); }
  std::string_view GetFormatForTag(std::string_view tag) const;
  std::string FormatMessage(std::string_view message, std::string_view tag) const;
  Host::WallClock::Moment GetDateTime() const;

  Host::Shared<ILogFormatter> _logFormatter;  // a logger works for as long as somebody has it
  Host::Shared<EngineLogWriterOptions> _options;
  mutable std::map<std::string, std::shared_ptr<const Pattern>> _patterns;  // compiled when a line first needs them
};

}  // namespace Core

namespace Interfaces {
using IEngineLogWriterOptions = Core::EngineLogWriterOptions;
using IEngineLogWriterRule = Core::EngineLogWriterRule;
}  // namespace Interfaces

}  // namespace Ombrel::LogServices::Engine::V1
