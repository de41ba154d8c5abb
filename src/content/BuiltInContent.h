#pragma once
#include <vector>

#include "host/core/Files.h"

namespace Ombrel {

// The folder `content/` and that of the sounds made from it: `The<Resources>().AddFolders(BuiltInContent())`. An
// installed program has both in one.
std::vector<Host::Files::Path> BuiltInContent();

bool IsInstalled();  // or started from its build folder

}  // namespace Ombrel
