#pragma once
#include <string>
#include <vector>

#include "legacy/framework/json/IDynamicObject.h"
#include "legacy/framework/logging/ILogWriter.h"

namespace Ombrel::LogServices::Configuration::Json::V1 {
namespace Core {

// One writer of a log configuration.
struct LogWriterConfig {
  static void Describe(Host::Description<LogWriterConfig>& d);

  std::string Type;  // a registered class's full name; a module's name after a comma is passed over
  Host::Shared<JsonServices::V1::Interfaces::IDynamicObject> Options;

  // What the factory makes of those two.
  const Host::TypeInfo* WriterType = nullptr;
  Host::Shared<LogServices::V1::Interfaces::ILogWriterOptions> DeserializedOptions;  // none if it has none
};

// Which writers the log has, with their options:
//
//   {"version": "1.0", "writers": [{"type": "Ombrel.LogServices.Engine.V1.Core.EngineLogWriter", "options": {
//     "format": "{tag}: {message}", "use_utc": false, "rules": [{"tag": "Cache", "severity": "Info"}]}}]}
struct LogConfig {
  static void Describe(Host::Description<LogConfig>& d);

  std::string Version;
  std::vector<LogWriterConfig> Writers;
};

}  // namespace Core

namespace Interfaces {
using ILogConfig = Core::LogConfig;
using ILogWriterConfig = Core::LogWriterConfig;
}  // namespace Interfaces

}  // namespace Ombrel::LogServices::Configuration::Json::V1
