#pragma once
#include <cstdint>
#include <string>

#include "host/core/Color.h"
#include "host/core/Duration.h"
#include "host/core/Geometry.h"
#include "host/json/JsonReader.h"
#include "host/types/Enums.h"

// How the values that hold no others are read and written. "host/json/Values.h" builds on it.
namespace Host {

std::int64_t ReadWhole(const Json& json, JsonReader& reader, std::int64_t min, std::int64_t max);
int ReadEnum(const Json& json, JsonReader& reader, const EnumInfo& info);

void ReadSimple(bool& value, const Json& json, JsonReader& reader);
void ReadSimple(float& value, const Json& json, JsonReader& reader);
void ReadSimple(double& value, const Json& json, JsonReader& reader);
void ReadSimple(std::string& value, const Json& json, JsonReader& reader);
void ReadSimple(Json& value, const Json& json, JsonReader& reader);
void ReadSimple(Duration& value, const Json& json, JsonReader& reader);
void ReadSimple(Vector2& value, const Json& json, JsonReader& reader);
void ReadSimple(Vector3& value, const Json& json, JsonReader& reader);
void ReadSimple(Vector4& value, const Json& json, JsonReader& reader);
void ReadSimple(Rect& value, const Json& json, JsonReader& reader);
void ReadSimple(Color& value, const Json& json, JsonReader& reader);

Json WriteSimple(bool value);
Json WriteSimple(float value);
Json WriteSimple(double value);
Json WriteSimple(const std::string& value);
Json WriteSimple(const Json& value);
Json WriteSimple(Duration value);
Json WriteSimple(Vector2 value);
Json WriteSimple(Vector3 value);
Json WriteSimple(Vector4 value);
Json WriteSimple(const Rect& value);
Json WriteSimple(const Color& value);

}  // namespace Host
