#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

// Adds what rounds and widgets of every kind share: sequences, transitions, sound and teaching timelines.
struct TemplatesCommonServicesInstaller {
  static void InstallBindings(Host::Container& container);
};

// Adds the whole template framework to the container of an activity's scene.
struct GameLogicInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::Templates
