#pragma once
#include <string>
#include <type_traits>

#include "host/types/Description.h"

namespace Ombrel::JsonServices::V1::Interfaces {

// What reading a T gives: a class or an interface comes as `Shared<T>`, anything else as itself.
template <class T>
using ReadAs = std::conditional_t<std::is_polymorphic_v<T>, Host::Shared<T>, T>;

// A piece of JSON that is kept as it came, to be given a type later. A field `Shared<IDynamicObject>` reads an object;
// a list counts as nothing. A view of nothing gives empty values.
class IDynamicObject {
 public:
  virtual ~IDynamicObject() = default;

  // By the rules of the service that read it. A plain text is itself read as JSON.
  template <class T>
  ReadAs<T> ToObject() const {
    ReadAs<T> value{};
    Read(&value, Host::ValueType::Of<ReadAs<T>>());
    return value;
  }
  virtual Host::Shared<Host::Object> ToObject(const Host::TypeInfo& type) const = 0;

  // The member of exactly that name, without the service's rules. As an `IDynamicObject`, a view of it.
  template <class T>
  ReadAs<T> GetValue(const std::string& propertyName) const {
    if constexpr (std::is_base_of_v<IDynamicObject, T>)
      return ViewOf(propertyName).template As<T>();
    else
      return Host::Read<ReadAs<T>>(Member(propertyName));
  }

  virtual void Read(void* value, const Host::ValueType& type) const = 0;  // `ToObject` for code that does not know T

 protected:
  virtual Host::Json Member(const std::string& propertyName) const = 0;  // null if there is none
  virtual Host::Shared<IDynamicObject> ViewOf(const std::string& propertyName) const = 0;
};

}  // namespace Ombrel::JsonServices::V1::Interfaces
