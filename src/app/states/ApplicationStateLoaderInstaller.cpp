/*
 * Binds what changes the application's state and covers the change with a loading screen.
 */
#include "app/states/ApplicationStateLoaderInstaller.h"

#include "app/states/StateLoaderActions.h"

namespace Ombrel::ApplicationStateLoader::Installers {

using namespace Host;
using namespace Loading;

void ApplicationStateLoaderInstaller::InstallBindings(Container& container,
                                                      TemplateOf<LoadingScreen> defaultLoadingScreen) {
  container.Bind<StateContainer>().AsSelfAndInterfaces().AtStart();

  auto canvas = SceneObject::Create("LoadingScreenCanvas");
  // Without this the canvas would go away with the old scene, just when a loading screen has to
  // cover the change.
  canvas->SurviveSceneLoads();
  // The controller is made here because it needs the canvas; others see it as
  // LoadingScreenActions.
  container.Bind<LoadingScreenActions>(Make<LoadingScreenController>(canvas, defaultLoadingScreen)).AtStart();

  container.Bind<StateLoader>().AtStart();
  container.Bind<StateLoaderActions>().AtStart();
}

}  // namespace Ombrel::ApplicationStateLoader::Installers
