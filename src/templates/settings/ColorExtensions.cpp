/*
 * Strips the "rgba(" and ")" from a colour's text and reads four floats from the rest, refusing a
 * part that is missing or no whole number.
 */
#include "templates/settings/ColorExtensions.h"

namespace Ombrel::Templates {
using namespace Host;

Color ColorExtensions::RGBAToColor(std::string_view rgbaString) {
  if (rgbaString.empty()) return {0, 0, 0, 0};
  auto parts = Split(Trim(ToLower(rgbaString), "rgba()"), ',');
  auto channel = [&](std::size_t index) {
    auto number = index < parts.size() ? ParseNumber<int>(parts[index]) : std::nullopt;
    if (!number) throw FormatException(Format("\"{0}\" is no colour of four whole numbers", rgbaString));
    return static_cast<float>(*number);
  };
  // The alpha is not divided: 51 becomes 0.2, but 1 stays 1.
  return {channel(0) / 255, channel(1) / 255, channel(2) / 255, channel(3)};
}

}  // namespace Ombrel::Templates
