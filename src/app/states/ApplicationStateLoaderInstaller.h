#pragma once
#include "app/states/LoadingScreen.h"
#include "host/container/Container.h"
#include "host/scene/Template.h"

namespace Ombrel::ApplicationStateLoader::Installers {

// Adds the state container, the loading screens and the state loader.
struct ApplicationStateLoaderInstaller {
  static void InstallBindings(Host::Container& container,
                              Host::TemplateOf<Loading::LoadingScreen> defaultLoadingScreen);
};

}  // namespace Ombrel::ApplicationStateLoader::Installers
