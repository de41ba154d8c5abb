#pragma once
#include <optional>
#include <string_view>
#include <vector>

#include "host/core/Errors.h"
#include "host/core/Text.h"
#include "host/types/Enums.h"

namespace Ombrel {

// The members of an enumeration. Names are compared exactly; a decimal text counts as its number.
namespace Keldra::Reading::Utilities::EnumUtilities {

template <Host::Enumeration TEnum>
std::vector<TEnum> EnumerateValues() {  // by rising number
  return Host::MembersOf<TEnum>();
}

template <Host::Enumeration TEnum>
std::optional<TEnum> TryParseEnum(std::string_view value) {
  return Host::ParseEnum<TEnum>(value);
}

template <Host::Enumeration TEnum>
TEnum Parse(std::string_view value) {
  if (auto member = TryParseEnum<TEnum>(value)) return *member;
  throw Host::ArgumentException(Host::Format("The enumeration has no member \"{0}\"", value));
}

template <Host::Enumeration TEnum>
TEnum ParseOrDefault(std::string_view value) {
  return TryParseEnum<TEnum>(value).value_or(TEnum{});
}

}  // namespace Keldra::Reading::Utilities::EnumUtilities

namespace EnumUtilities = Keldra::Reading::Utilities::EnumUtilities;

}  // namespace Ombrel
