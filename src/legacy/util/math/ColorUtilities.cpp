/*
 * Turns text into a colour by trying a table of names first and leaving the rest to the colour
 * parser.
 */
#include "legacy/util/math/ColorUtilities.h"

#include <utility>

#include "host/core/Text.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Utilities::ColorUtilities {

constexpr std::pair<std::string_view, std::string_view> NamedColors[] = {
    {"aqua", "#00FFFF"},   {"black", "#000000"},  {"blue", "#0000FF"},  {"cyan", "#00FFFF"},   {"fuchsia", "#FF00FF"},
    {"gray", "#808080"},   {"green", "#008000"},  {"grey", "#808080"},  {"lime", "#00FF00"},   {"magenta", "#FF00FF"},
    {"maroon", "#800000"}, {"navy", "#000080"},   {"olive", "#808000"}, {"orange", "#FFA500"}, {"purple", "#800080"},
    {"red", "#FF0000"},    {"silver", "#C0C0C0"}, {"teal", "#008080"},  {"white", "#FFFFFF"},  {"yellow", "#FFFF00"},
};

Color GetColorFromHexCode(std::string_view htmlString) {
  // The parsed code is used without a check, so each code in the table must be one that the parser
  // accepts. "Red" matches "red" and gives its code's colour, while "FF0000" matches no name and,
  // without its "#", ends as the default colour.
  for (auto [name, code] : NamedColors)
    if (EqualIgnoringCase(name, htmlString)) return *Color::Parse(code);
  return Color::Parse(htmlString).value_or(Color());
}

}  // namespace Ombrel::Keldra::Reading::Utilities::ColorUtilities
