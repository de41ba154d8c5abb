/*
 * Lists by name the fields that a log configuration is read from.
 */
#include "legacy/framework/logging/LogConfig.h"

namespace Ombrel::LogServices::Configuration::Json::V1::Core {

// WriterType and DeserializedOptions are absent because LogConfigFactory works them out after
// reading.
void LogWriterConfig::Describe(Host::Description<LogWriterConfig>& d) {
  d.Field("Type", &LogWriterConfig::Type).Field("Options", &LogWriterConfig::Options);
}

void LogConfig::Describe(Host::Description<LogConfig>& d) {
  d.Field("Version", &LogConfig::Version).Field("Writers", &LogConfig::Writers);
}

}  // namespace Ombrel::LogServices::Configuration::Json::V1::Core
