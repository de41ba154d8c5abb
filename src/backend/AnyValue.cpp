#include "backend/AnyValue.h"

#include "host/core/Text.h"

using namespace Host;

namespace Ombrel::Core {

std::string AnyValue::Text() const {
  auto json = Host::Write(*this);
  if (json.is_string()) return json.get<std::string>();
  if (json.is_boolean()) return json.get<bool>() ? "True" : "False";
  if (json.is_number_float()) return Format("{0}", json.get<double>());
  return JsonText(json);
}

Json AnyValue::Write(JsonWriter& writer) const { return _value ? writer.Write(_value.get(), *_type) : Json(); }

bool AnyValue::operator==(const AnyValue& other) const { return Host::Write(*this) == Host::Write(other); }

}  // namespace Ombrel::Core
