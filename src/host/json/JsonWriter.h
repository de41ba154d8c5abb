#pragma once
#include "host/json/JsonRules.h"
#include "host/types/TypeInfo.h"

namespace Host {

// Turns values into a document. Most callers want `Write(value)`.
class JsonWriter {
 public:
  explicit JsonWriter(const JsonRules& rules) : _rules(rules) {}
  explicit JsonWriter(JsonRules&&) = delete;

  template <class V>
  Json Write(const V& value) {
    return Write(&value, ValueType::Of<V>());
  }
  Json Write(const void* value, const ValueType& type);

  Json WriteFields(const void* value, const TypeInfo& type);  // in the order of the description
  Json WriteObject(const Object* object);                     // by its exact class; none is null

 private:
  const JsonRules& _rules;
};

}  // namespace Host
