#pragma once
#include <string_view>

#include "host/core/Color.h"

namespace Ombrel {

// Colours from text, and from other colours.
namespace Keldra::Reading::Utilities::ColorUtilities {

// "#RGB", "#RGBA", "#RRGGBB", "#RRGGBBAA" or one of HTML's basic names. Any other text gives clear black.
Host::Color GetColorFromHexCode(std::string_view htmlString);

inline Host::Color WithRed(Host::Color source, float value) { return {value, source.G, source.B, source.A}; }
inline Host::Color WithGreen(Host::Color source, float value) { return {source.R, value, source.B, source.A}; }
inline Host::Color WithBlue(Host::Color source, float value) { return {source.R, source.G, value, source.A}; }
inline Host::Color WithAlpha(Host::Color source, float value) { return source.WithAlpha(value); }

}  // namespace Keldra::Reading::Utilities::ColorUtilities

namespace ColorUtilities = Keldra::Reading::Utilities::ColorUtilities;

}  // namespace Ombrel
