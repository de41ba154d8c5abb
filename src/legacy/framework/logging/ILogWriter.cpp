/*
 * Lists the fields of rules and writer options by name. A writer's own options class takes over
 * the shared ones through Bases, as EngineLogWriterOptions does.
 */
#include "legacy/framework/logging/ILogWriter.h"

using namespace Host;

namespace Ombrel::LogServices::V1::Interfaces {

void ILogWriterRule::Describe(Description<ILogWriterRule>& d) {
  d.Field("Tag", &ILogWriterRule::Tag)
      .Field("Severity", &ILogWriterRule::Severity)
      .Field("Format", &ILogWriterRule::Format);
}

void ILogWriterOptions::Describe(Description<ILogWriterOptions>& d) {
  d.Field("Rules", &ILogWriterOptions::Rules).Field("UseUtc", &ILogWriterOptions::UseUtc);
}

}  // namespace Ombrel::LogServices::V1::Interfaces
