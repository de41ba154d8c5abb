#pragma once
#include "host/container/Container.h"

namespace Ombrel::AnimationSequencing::Installers {

// Adds the manager and the factory of sequences, unless they are there.
struct AnimationSequencingInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::AnimationSequencing::Installers
