#pragma once
#include <string>
#include <type_traits>

#include "host/core/OrderedMap.h"
#include "host/json/Values.h"

namespace Ombrel::JsonServices::Utility {

// Reads an empty list as an empty T, whatever kind of JSON a T usually is; for an interface, as none.
template <class T = Host::OrderedMap<std::string, Host::Json>>
class EmptyCollectionConverter final : public Host::JsonConverter {
 public:
  bool Converts(const Host::ValueType& type) const override { return type.Type == typeid(Field); }

  void Read(void* value, const Host::ValueType& type, const Host::Json& json, Host::JsonReader& reader) const override {
    if (json.is_array() && json.empty())
      *static_cast<Field*>(value) = Empty();
    else
      type.Read(value, json, reader);
  }

 private:
  using Field = std::conditional_t<std::is_polymorphic_v<T>, Host::Shared<T>, T>;

  static Field Empty() {
    if constexpr (std::is_base_of_v<Host::Object, T> && !std::is_abstract_v<T>)
      return Host::Make<T>();
    else
      return Field();
  }
};

}  // namespace Ombrel::JsonServices::Utility
