/*
 * Decides for each line whether it is written, shapes it and passes it to the host's log. The tag
 * picks the first rule whose pattern is found in it; that rule gives the severity mask and perhaps
 * the template, and the options or the defaults fill in for what it lacks. Formatted lines are
 * turned into text first and then take the same path as plain ones. Rules are looked up anew for
 * each question, and only their compiled patterns are kept.
 */
#include "legacy/framework/logging/EngineLogWriter.h"

#include <regex>

#include "host/core/Log.h"
#include "host/core/TypeName.h"
#include "legacy/framework/logging/LogServiceException.h"

using namespace Host;
using namespace Ombrel::LogServices::V1::Interfaces;
using Ombrel::LogServices::V1::Exceptions::LogServiceException;

namespace Ombrel::LogServices::Engine::V1::Core {
namespace {

// Compares for equality, so None or a combination such as Warning with Fatal has no level, and Log
// drops the line.
std::optional<LogLevel> LevelOf(LogSeverity severity) {
  if (severity == LogSeverity::Info) return LogLevel::Info;
  if (severity == LogSeverity::Warning) return LogLevel::Warning;
  if (severity == LogSeverity::Fatal) return LogLevel::Error;
  return std::nullopt;
}

}  // namespace

class EngineLogWriter::Pattern {
 public:
  // The try covers the initializer list, where the expression is compiled; one within the body
  // would come too late to catch its error.
  explicit Pattern(const std::string& text) try : _expression(text) {
  } catch (const std::regex_error&) {
    throw ArgumentException(Format("\"{0}\" is no regular expression", text), Error::Current());
  }
  // The search is unanchored and minds case: "Cache" is found in "AssetCacheLoader" but not in
  // "cache", and "^Cache$" fits that one tag alone.
  bool IsFoundIn(std::string_view tag) const { return std::regex_search(tag.begin(), tag.end(), _expression); }

 private:
  std::regex _expression;
};

void EngineLogWriterOptions::Describe(Description<EngineLogWriterOptions>& d) {
  d.Field("Format", &EngineLogWriterOptions::Format).Bases<ILogWriterOptions>();
}

void EngineLogWriter::Describe(Description<EngineLogWriter>& d) { d.Bases<ILogWriter>(); }

void EngineLogWriter::SetOptions(Shared<ILogWriterOptions> options) {
  const ILogWriterOptions* given = options.Get();
  // Null passes this check and takes the options away. Options of a wrong type throw before the
  // assignment, so the earlier ones stay in force.
  if (given && !options.As<EngineLogWriterOptions>())
    throw LogServiceException(Format("Invalid log writer options type {0}, expected {1}", ShortTypeName(typeid(*given)),
                                     "IEngineLogWriterOptions"),
                              InvalidCastException("The options are those of another writer"));
  _options = options.As<EngineLogWriterOptions>();
}

void EngineLogWriter::Log(LogSeverity logSeverity, std::string_view tag, std::string_view message,
                          const Error& exception) {
  const std::optional<LogLevel> level = LevelOf(logSeverity);
  if (!ShouldLogSeverityForTag(tag, logSeverity) || !level) return;
  Host::Log::Write(*level, FormatMessage(message, tag));
  // The exception follows as an entry of its own, outside the template.
  if (exception) Host::Log::Exception(exception);
}

void EngineLogWriter::LogFormat(LogSeverity logSeverity, std::string_view tag, const FormatProvider& provider,
                                std::string_view format, fmt::format_args args) {
  // Log checks this again, but asking here first spares a dropped line the cost of formatting its
  // arguments.
  if (!ShouldLogSeverityForTag(tag, logSeverity)) return;
  // The provider counts only for tags that have a template; without one the arguments are
  // formatted as if none had been given.
  const bool usesProvider = provider && HasCustomFormatting(tag);
  Log(logSeverity, tag, usesProvider ? fmt::vformat(*provider, format, args) : FormatWith(format, args), {});
}

LogSeverity EngineLogWriter::GetSeverityForTag(std::string_view tag) const {
  const EngineLogWriterRule* rule = GetRuleForTag(tag);
  // A rule's severity is already a mask, so a cast is enough: Warning is 6, which lacks the bit 1
  // that Info's 7 has, so Info lines are dropped.
  return rule ? LogSeverity(rule->Severity) : DefaultSeverity;
}

const EngineLogWriterRule* EngineLogWriter::GetRuleForTag(std::string_view tag) const {
  if (!_options) return nullptr;
  // The search ends at the first match, so a strict rule placed early hides a more generous one
  // after it.
  for (const EngineLogWriterRule& rule : _options->Rules) {
    if (!rule.Tag) throw ArgumentNullException("A log rule has no tag");
    // The key is the pattern's text, so rules with equal tags share an entry, and entries stay
    // valid when the options change. If compiling throws, the entry stays null and the next lookup
    // tries and throws again.
    auto& pattern = _patterns[*rule.Tag];
    if (!pattern) pattern = std::make_shared<Pattern>(*rule.Tag);
    if (pattern->IsFoundIn(tag)) return &rule;
  }
  return nullptr;
}

bool EngineLogWriter::ShouldLogSeverityForTag(std::string_view tag, LogSeverity severity) const {
  return Covers(GetSeverityForTag(tag), severity);
}

std::string_view EngineLogWriter::GetFormatForTag(std::string_view tag) const {
  if (!_options) return {};
  const EngineLogWriterRule* rule = GetRuleForTag(tag);
  // The view points into the options, so it must be used before they are replaced.
  return rule && !rule->Format.empty() ? rule->Format : _options->Format;
}

std::string EngineLogWriter::FormatMessage(std::string_view message, std::string_view tag) const {
  const std::string_view format = GetFormatForTag(tag);
  // This comes before the check below, so a writer without templates needs no formatter.
  if (format.empty()) return std::string(message);
  if (!_logFormatter) throw LogServiceException("Log formatter is not set in writer EngineLogWriter");
  return _logFormatter->Format(format, message, tag, GetDateTime());
}

WallClock::Moment EngineLogWriter::GetDateTime() const {
  return _options && _options->UseUtc ? The<WallClock>().Now() : The<WallClock>().LocalNow();
}

}  // namespace Ombrel::LogServices::Engine::V1::Core
