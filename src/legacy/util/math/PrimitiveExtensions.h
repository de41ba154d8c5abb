#pragma once
#include <cmath>
#include <concepts>
#include <optional>
#include <string>
#include <string_view>

#include "host/core/Text.h"
#include "host/json/Values.h"

namespace Ombrel {

// Small sums, and the values that authored texts spell. Numbers are written with a point on every device.
namespace Keldra::Reading::Utilities::PrimitiveExtensions {

int ClampIndex(int value, int min, int max);  // past `max` comes 0, before `min` comes `max`
inline int Flip(int value) { return value == 0 ? 1 : 0; }

// To a multiple of the step; a step of 0 leaves the number.
template <std::floating_point T>
T RoundUpToNearest(T number, T step) {
  return step == 0 ? number : std::ceil(number / step) * step;
}
template <std::floating_point T>
T RoundDownToNearest(T number, T step) {
  return step == 0 ? number : std::floor(number / step) * step;
}
inline int RoundUpToNearest(int number, int step) { return static_cast<int>(RoundUpToNearest<double>(number, step)); }
inline int RoundDownToNearest(int number, int step) {
  return static_cast<int>(RoundDownToNearest<double>(number, step));
}

bool IsValidAsType(std::string_view input, const Host::ValueType& type);  // text, float, int or bool

std::optional<bool> ParseBool(std::string_view input);  // "true" or "false" in any letter case

// The type's empty value for a text that does not spell one, and for any type but those four.
template <class T>
T ConvertToType(std::string_view input) {
  if constexpr (std::is_same_v<T, std::string>)
    return std::string(input);
  else if constexpr (std::is_same_v<T, bool>)
    return ParseBool(input).value_or(false);
  else if constexpr (Host::OneOf<T, float, int>)
    return Host::ParseNumber<T>(input).value_or(0);
  else
    return T();
}

}  // namespace Keldra::Reading::Utilities::PrimitiveExtensions

namespace PrimitiveExtensions = Keldra::Reading::Utilities::PrimitiveExtensions;

}  // namespace Ombrel
