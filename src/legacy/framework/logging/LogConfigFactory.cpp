/*
 * Turns the text of a log configuration into writer classes and typed options. The text is read
 * first with the options left untyped; then each writer's name is looked up, and its binding tells
 * which class its options become. Writers must therefore be bound before a configuration naming
 * them is loaded, and one that cannot be resolved fails the whole load.
 */
#include "legacy/framework/logging/LogConfigFactory.h"

#include "host/core/Text.h"
#include "legacy/framework/logging/LogServiceException.h"

using namespace Host;
using Ombrel::LogServices::V1::Exceptions::LogServiceException;
using Ombrel::LogServices::V1::Interfaces::ILogWriterOptions;

namespace Ombrel::LogServices::Configuration::Json::V1::Core {

void LogConfigFactory::BindLogWriter(const TypeInfo& writerType, const TypeInfo& optionsType) {
  // A second binding throws and leaves the first in place. Only the address of optionsType is
  // kept, so it must outlive the factory.
  if (!_boundWriters.emplace(writerType.Type, &optionsType).second)
    throw LogServiceException("Writer type already bound: " + writerType.ShortName());
}

LogConfig LogConfigFactory::LoadConfig(std::string_view json) const {
  LogConfig config = _jsonService->Deserialize<LogConfig>(json);
  // The text must match exactly, so "1" is refused as well.
  if (config.Version != "1.0") throw LogServiceException("Unsupported log config version: " + config.Version);
  for (LogWriterConfig& writer : config.Writers) Resolve(writer);
  return config;
}

void LogConfigFactory::Resolve(LogWriterConfig& writer) const {
  // "A.B , C" is cut at the comma and trimmed to "A.B"; without a comma, find gives npos and
  // substr keeps the whole name.
  writer.WriterType = TypeRegistry::Find(Trim(writer.Type.substr(0, writer.Type.find(','))));
  if (!writer.WriterType) throw LogServiceException("Failed to load log writer: " + writer.Type);
  const auto bound = _boundWriters.find(writer.WriterType->Type);
  if (bound == _boundWriters.end()) throw LogServiceException("Log writer is not bound: " + writer.Type);

  const Shared<Object> options = writer.Options ? writer.Options->ToObject(*bound->second) : nullptr;
  writer.DeserializedOptions = options.As<ILogWriterOptions>();
  // Missing options are allowed and stay null; only options that exist but have the wrong base are
  // an error.
  if (options && !writer.DeserializedOptions)
    throw InvalidCastException(Format("{0} are no options of a log writer", bound->second->Name));
}

}  // namespace Ombrel::LogServices::Configuration::Json::V1::Core
