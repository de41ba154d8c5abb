#include "host/json/JsonWriter.h"

#include "host/core/Text.h"
#include "host/json/IWritesJson.h"
#include "host/types/TypeRegistry.h"

namespace Host {

Json JsonWriter::Write(const void* value, const ValueType& type) {
  for (auto& converter : _rules.Converters)
    if (converter->Converts(type)) return converter->Write(value, type, *this);
  return type.Write(value, *this);
}

Json JsonWriter::WriteFields(const void* value, const TypeInfo& type) {
  auto json = Json::object();
  for (auto& field : type.Fields) {
    auto name = _rules.NameOf(field);
    auto member = field.Type ? Write(field.In(value), *field.Type) : field.Compute(field.In(value), *this);
    if (member.is_null() && field.IsRequired)
      throw JsonError(Format("The required member \"{0}\" of {1} is null", name, type.Name));
    if (!member.is_null() || !field.IsOmittedWhenNull) json[name] = std::move(member);
  }
  return json;
}

Json JsonWriter::WriteObject(const Object* object) {
  if (!object) return nullptr;
  if (auto own = dynamic_cast<const IWritesJson*>(object)) return own->WriteJson(*this);
  auto& type = TypeRegistry::Of(*object);
  return WriteFields(type.Narrow(const_cast<Object&>(*object)), type);
}

}  // namespace Host
