#include "legacy/framework/json/JsonService.h"

#include "legacy/framework/json/DynamicObject.h"
#include "legacy/framework/json/DynamicObjectConverter.h"
#include "legacy/framework/json/InterfaceTypeConverter.h"
#include "legacy/framework/json/SafeDictionaryConverter.h"

using namespace Host;
using namespace Ombrel::JsonServices::V1::Exceptions;

namespace Ombrel::JsonServices::Default::V1::Core {

using Utility::InterfaceTypeConverter;

void JsonService::Describe(Description<JsonService>& d) { d.Bases<IJsonService>(); }

Shared<JsonService::IDynamicObject> JsonService::Deserialize(std::string_view json) {
  Json node = Reporting<JsonDeserializationException>([&] { return ParseJson(json); });
  if (!node.is_object() && !node.is_null())
    throw InvalidCastException(Format("A JSON object was expected, not this {0}", node.type_name()));
  return Make<DynamicObject>(this, std::move(node));
}

Shared<Object> JsonService::Deserialize(std::string_view json, const TypeInfo& objectType) {
  return Reporting<JsonDeserializationException>(
      [&] { return JsonReader(CurrentSettings().Rules).ReadObject(objectType, ParseJson(json)); });
}

void JsonService::MapInteropType(const TypeInfo& tInterface, const TypeInfo& tConcrete) {
  InterfaceTypeConverter::Map(tInterface, tConcrete);
}

std::string JsonService::WriteText(const void* value, const ValueType& type) {
  return WriteText(value, type, CurrentSettings().IsIndented);
}

std::string JsonService::WriteText(const void* value, const ValueType& type, bool withIndentation) {
  return Reporting<JsonSerializationException>([&] {
    return JsonText(JsonWriter(CurrentSettings().Rules).Write(value, type),
                    withIndentation ? JsonLayout::Indented : JsonLayout::Compact);
  });
}

void JsonService::ReadText(void* value, const ValueType& type, std::string_view json) {
  Reporting<JsonDeserializationException>(
      [&] { JsonReader(CurrentSettings().Rules).Read(value, type, ParseJson(json)); });
}

Shared<JsonService::IDynamicObject> JsonService::WriteView(const void* value, const ValueType& type) {
  Json node =
      Reporting<JsonDeserializationException>([&] { return JsonWriter(CurrentSettings().Rules).Write(value, type); });
  if (!node.is_object()) throw ArgumentException(Format("The value is a JSON {0}, not an object", node.type_name()));
  return Make<DynamicObject>(this, std::move(node));
}

const JsonService::Settings& JsonService::CurrentSettings() {
  if (!_settings) {
    JsonRules rules{
        .Naming = Naming::SnakeCaseEveryCapital,
        .Converters = {std::make_shared<DynamicObjectConverter>(*this), std::make_shared<SafeDictionaryConverter>()},
        .ClassFor = [](const TypeInfo& declared, const Json&) {
          return InterfaceTypeConverter::GetMappedType(declared);
        }};
    _settings = Settings{std::move(rules), EnableIndentFormatting};
  }
  return *_settings;
}

}  // namespace Ombrel::JsonServices::Default::V1::Core
