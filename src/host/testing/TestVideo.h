#pragma once
#include "host/core/Files.h"

namespace Host::Testing {

// A tiny video with a tone: 64 x 48 pixels, one second each of red, green, blue and white.
Files::Path TestVideo();

}  // namespace Host::Testing
