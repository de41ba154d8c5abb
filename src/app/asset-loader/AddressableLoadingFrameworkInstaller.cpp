/*
 * Binds the loader and the factory that other classes have injected, and gives the loader its
 * implementation directly, without binding that for others to ask for.
 */
#include "app/asset-loader/AddressableLoadingFrameworkInstaller.h"

#include "app/asset-loader/AddressableLoader.h"
#include "app/asset-loader/SceneObjectFactory.h"

namespace Ombrel::AddressableLoadingFramework::Installers {

void AddressableLoadingFrameworkInstaller::InstallBindings(Host::Container& container) {
  container.Bind<Loaders::AddressableLoader>(Host::Make<Core::AddressableLoaderImp>()).AtStart();
  container.Bind<Factories::SceneObjectFactory>().AtStart();
}

}  // namespace Ombrel::AddressableLoadingFramework::Installers
