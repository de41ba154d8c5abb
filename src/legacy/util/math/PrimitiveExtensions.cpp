/*
 * Wraps an index that leaves its range, and tells whether a text spells a value of a given type.
 */
#include "legacy/util/math/PrimitiveExtensions.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Utilities::PrimitiveExtensions {

int ClampIndex(int value, int min, int max) {
  // The index jumps to an end and the overshoot is dropped: with 0 to 4, both 5 and 9 give 0, and
  // -1 gives 4.
  if (value > max) return 0;
  return value < min ? max : value;
}

bool IsValidAsType(std::string_view input, const ValueType& type) {
  if (type.Type == typeid(float)) return ParseNumber<float>(input).has_value();
  if (type.Type == typeid(int)) return ParseNumber<int>(input).has_value();
  if (type.Type == typeid(bool)) return ParseBool(input).has_value();
  // Any text is valid as a string, and types not listed here accept none.
  return type.Type == typeid(std::string);
}

std::optional<bool> ParseBool(std::string_view input) {
  if (EqualIgnoringCase(Trim(input), "true")) return true;
  if (EqualIgnoringCase(Trim(input), "false")) return false;
  return std::nullopt;
}

}  // namespace Ombrel::Keldra::Reading::Utilities::PrimitiveExtensions
