#pragma once
#include <string>

#include "host/json/Values.h"

namespace Ombrel::KeldraUtilities::StringDropdown {

// A field that holds one of a class's string constants. Content writes the text itself.
class StringDropdown {
 public:
  StringDropdown(std::string value = {}) : _stringValue(std::move(value)) {}
  const std::string& Value() const { return _stringValue; }

 private:
  friend struct Host::Value<StringDropdown>;
  std::string _stringValue;
};

}  // namespace Ombrel::KeldraUtilities::StringDropdown

template <>
struct Host::Value<Ombrel::KeldraUtilities::StringDropdown::StringDropdown> {
  static void Read(Ombrel::KeldraUtilities::StringDropdown::StringDropdown& value, const Json& json,
                   JsonReader& reader) {
    reader.Read(value._stringValue, json);
  }
};
