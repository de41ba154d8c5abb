#pragma once
#include "app/content/CatalogLoader.h"
#include "host/container/Container.h"

namespace Ombrel::ApplicationContentLoading::Installers {

// Adds the catalogue loader.
struct ApplicationContentLoadingInstaller {
  static void InstallBindings(Host::Container& container) { container.Bind<CatalogLoader>().AtStart(); }
};

}  // namespace Ombrel::ApplicationContentLoading::Installers
