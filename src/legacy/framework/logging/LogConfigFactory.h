#pragma once
#include <map>
#include <string_view>
#include <typeindex>

#include "legacy/framework/json/IJsonService.h"
#include "legacy/framework/logging/LogConfig.h"

namespace Ombrel::LogServices::Configuration::Json::V1 {
namespace Core {

// Reads a log configuration. It may name only writers that have been bound to the class of their options.
class LogConfigFactory final : public Host::Object {
 public:
  using IJsonService = JsonServices::V1::Interfaces::IJsonService;
  explicit LogConfigFactory(Host::Injected<IJsonService> jsonService) : _jsonService(std::move(jsonService)) {}

  void BindLogWriter(const Host::TypeInfo& writerType, const Host::TypeInfo& optionsType);
  LogConfig LoadConfig(std::string_view json) const;

 private:
  void Resolve(LogWriterConfig& writer) const;

  std::map<std::type_index, const Host::TypeInfo*> _boundWriters;
  Host::Injected<IJsonService> _jsonService;
};

}  // namespace Core

namespace Interfaces {
using ILogConfigFactory = Core::LogConfigFactory;
}

}  // namespace Ombrel::LogServices::Configuration::Json::V1
