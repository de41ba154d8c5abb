#pragma once
#include "host/Host.h"

namespace Ombrel::Templates::ColorExtensions {

// "rgba(255, 128, 0, 1)": three channels up to 255 and an alpha up to 1, all whole numbers. An empty text is clear.
Host::Color RGBAToColor(std::string_view rgbaString);

}  // namespace Ombrel::Templates::ColorExtensions
