#pragma once
#include <string>
#include <string_view>

#include "legacy/framework/json/IDynamicObject.h"
#include "legacy/framework/json/JsonException.h"

namespace Ombrel::JsonServices::V1::Interfaces {

// The legacy side's way between described types and JSON text.
//
// - The field "URLPath" is the member "u_r_l_path", unless its description says `.Named(...)`. A field that
//   is not described is neither written nor read.
// - A field `Shared<ISomething>` is read as the class that was last mapped to that interface, by any service.
// - For a map, a list counts as no map (an optional one stays empty), and null as an empty one.
// - What can't be read is a JsonDeserializationException, what can't be written a JsonSerializationException.
class IJsonService {
 public:
  virtual ~IJsonService() = default;

  template <class T>
  std::string Serialize(const T& object) {
    return WriteText(&object, Host::ValueType::Of<T>());
  }

  virtual Host::Shared<IDynamicObject> Deserialize(std::string_view json) = 0;  // an object or null
  virtual Host::Shared<Host::Object> Deserialize(std::string_view json, const Host::TypeInfo& objectType) = 0;
  template <class T>
  ReadAs<T> Deserialize(std::string_view json) {
    ReadAs<T> value{};
    ReadText(&value, Host::ValueType::Of<ReadAs<T>>(), json);
    return value;
  }

  template <class T>
  Host::Shared<IDynamicObject> FromObject(const T& object) {
    return WriteView(&object, Host::ValueType::Of<T>());
  }

  template <class TInterface, std::derived_from<TInterface> TConcrete>
  void MapInteropType() {
    MapInteropType(Host::TypeInfo::Of<TInterface>(), Host::TypeInfo::Of<TConcrete>());
  }
  virtual void MapInteropType(const Host::TypeInfo& tInterface, const Host::TypeInfo& tConcrete) = 0;

  // The templates above, for code that does not know T.
  virtual std::string WriteText(const void* value, const Host::ValueType& type) = 0;
  virtual void ReadText(void* value, const Host::ValueType& type, std::string_view json) = 0;
  virtual Host::Shared<IDynamicObject> WriteView(const void* value, const Host::ValueType& type) = 0;
};

}  // namespace Ombrel::JsonServices::V1::Interfaces
