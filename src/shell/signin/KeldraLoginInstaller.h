#pragma once
#include "host/container/Container.h"

namespace Ombrel::Shell {

// Adds every way of signing in.
struct KeldraLoginInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::Shell
