#pragma once
#include <vector>

#include "host/core/Files.h"

namespace Ombrel {

// Lays PNG files out in rows, each above its name, to be judged at a glance. No `Game` may exist: it runs its own.
void SavePictureSheet(const std::vector<Host::Files::Path>& pictures, const Host::Files::Path& file);

}  // namespace Ombrel
