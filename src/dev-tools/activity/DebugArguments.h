#pragma once
#include <memory>
#include <string>

#include "host/Host.h"

namespace Ombrel::DevTools {

// What the platform is sent as "debug". Copies share their entries, so the one that a request handler holds sees every
// later change.
struct DebugArguments {
  using Map = Host::OrderedMap<std::string, std::string>;
  std::shared_ptr<Map> Entries = std::make_shared<Map>();
};

}  // namespace Ombrel::DevTools

template <>
struct Host::Value<Ombrel::DevTools::DebugArguments> {
  using Arguments = Ombrel::DevTools::DebugArguments;
  static void Read(Arguments& value, const Json& json, JsonReader& reader) { reader.Read(*value.Entries, json); }
  static Json Write(const Arguments& value, JsonWriter& writer) { return writer.Write(*value.Entries); }
};
