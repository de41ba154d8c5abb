#pragma once
#include <vector>

#include "host/core/Files.h"

namespace Ombrel {

// The folder `content/` and that of the sounds made from it: `The<Resources>().AddFolders(BuiltInContent())`.
std::vector<Host::Files::Path> BuiltInContent();

}  // namespace Ombrel
