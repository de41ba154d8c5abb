#pragma once
#include "host/container/Container.h"
#include "presentation/characters/AnimatedCharactersService.h"

namespace Ombrel::AnimatedCharacters::Installers {

// Adds the registry of characters to a scene's container.
struct AnimatedCharactersInstaller {
  static void InstallBindings(Host::Container& container) { container.Bind<AnimatedCharactersService>().AtStart(); }
};

}  // namespace Ombrel::AnimatedCharacters::Installers
