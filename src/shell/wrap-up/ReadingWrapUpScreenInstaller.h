#pragma once
#include "host/container/Container.h"

namespace Ombrel::Shell {

// Adds the wrap-up screen's end event, which outlives its scene.
struct ReadingWrapUpScreenInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::Shell
