/*
 * Fills the results scene's container on top of what it inherits from the app's context; the
 * service is a singleton, while the controller and the view are bound without that mark.
 */
#include "legacy/host/results/ResultsContext.h"

#include "legacy/game-kit/characters/Bindings.h"
#include "legacy/host/app/ReadingAppContext.h"
#include "legacy/host/results/ResultsSceneController.h"

namespace Ombrel::Keldra::Reading::Results {

void ResultsContext::OnSetupBindings() {
  Inherit<ReadingAppContext>();
  auto& container = Container();
  container.Bind<IResultsSceneService>().AsSingleton();
  container.Bind<IResultsSceneController>();
  container.Bind<IResultsSceneView>();
  for (auto bind : {BindShadows, BindAnimatedTextures, BindWalkers, BindFacesAndIdleBreaks}) bind(container);
}

}  // namespace Ombrel::Keldra::Reading::Results
