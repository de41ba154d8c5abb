#pragma once
#include "host/container/Container.h"
#include "presentation/themes/ThemeService.h"

namespace Ombrel::ThemeService::Installers {

// Adds the theme service, which also answers for `IAddressableLoader`.
struct ThemeFrameworkInstaller {
  static void InstallBindings(Host::Container& container) {
    container.Bind<ThemeService>().AsSelfAndInterfaces().AtStart();
  }
};

}  // namespace Ombrel::ThemeService::Installers
