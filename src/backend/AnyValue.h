#pragma once
#include <memory>
#include <string>

#include "host/types/Description.h"

namespace Ombrel::Core {

// A copy of any value that can be written as JSON: a text, a number, a map, a described record. It is written
// only when it is sent, with the rules of whoever sends it. An empty one is null.
class AnyValue {
 public:
  AnyValue() = default;
  AnyValue(std::nullptr_t) {}
  AnyValue(const char* text) : AnyValue(std::string(text)) {}
  AnyValue(std::string_view text) : AnyValue(std::string(text)) {}
  AnyValue(char character) : AnyValue(std::string(1, character)) {}
  template <class V>
    requires(!std::is_same_v<V, AnyValue>)
  AnyValue(V value) : _value(std::make_shared<const V>(std::move(value))), _type(&Host::ValueType::Of<V>()) {}

  bool IsEmpty() const { return !_value; }

  // None if it holds anything else.
  template <class V>
  const V* As() const {
    return _value && _type->Type == typeid(V) ? static_cast<const V*>(_value.get()) : nullptr;
  }

  std::string Text() const;  // a text as it is, "True" or "False", a number's digits; all else as JSON
  Host::Json Write(Host::JsonWriter& writer) const;
  bool operator==(const AnyValue& other) const;  // by what they write

 private:
  std::shared_ptr<const void> _value;
  const Host::ValueType* _type = nullptr;
};

}  // namespace Ombrel::Core

template <>
struct Host::Value<Ombrel::Core::AnyValue> {
  static void Read(Ombrel::Core::AnyValue& value, const Json& json, JsonReader&) { value = json; }
  static Json Write(const Ombrel::Core::AnyValue& value, JsonWriter& writer) { return value.Write(writer); }
};
