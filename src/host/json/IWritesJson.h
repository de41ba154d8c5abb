#pragma once
#include "host/json/JsonWriter.h"

namespace Host {

// An object whose JSON is not just its described fields. Every writer asks it instead.
class IWritesJson {
 public:
  virtual ~IWritesJson() = default;
  virtual Json WriteJson(JsonWriter& writer) const = 0;
};

}  // namespace Host
