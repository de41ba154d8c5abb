/*
 * Fills a test's container with what the kit's classes ask for, and offers a camera for tests that
 * touch the screen. The constructor first adds the built-in content folders, then runs the
 * framework's, the update service's and the game's bootstraps, and last binds the kit's own types.
 * Derived fixtures can resolve services as soon as it has run.
 */
#include "legacy/game-kit/testing/GameKitTest.h"

#include "content/BuiltInContent.h"
#include "host/assets/Resources.h"
#include "legacy/framework/mvc/Bootstraps.h"
#include "legacy/game-kit/characters/Bindings.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/game-kit/idle-animation/RandomAnimation.h"
#include "legacy/game-kit/look-at/LookAtTarget.h"
#include "legacy/game-kit/session/ReadingGameBootstrap.h"
#include "legacy/game-kit/touch/Clickable.h"
#include "legacy/game-kit/touch/Draggable.h"
#include "legacy/game-kit/touch/Interactable.h"
#include "legacy/util/update/EngineUpdateService.h"

using namespace Host;
using namespace Ombrel::Keldra::Reading;

namespace Ombrel::Testing {

template <class... T>
static void BindEachAnew(IContainer& container) {
  (container.Bind<T>(), ...);
}

template <class... T>
static void BindSingletons(IContainer& container) {
  (container.Bind<T>().AsSingleton(), ...);
}

GameKitTest::GameKitTest() {
  The<Resources>().AddFolders(BuiltInContent());
  auto& container = *Container;
  container.Bootstrap<BrambletMVC::Engine::QuorrelIoc::Core::BrambletMvcEngineQuorrelIocBootstrap>();
  container.Bootstrap<Utilities::EngineUpdateServiceBootstrap>();
  container.Bootstrap<ReadingGameBootstrap>();

  // Services and factories are shared within a test; the controllers, views and components below
  // are bound without sharing, since each object needs its own.
  BindSingletons<IHelpingHandService, IClickableFactory, IDraggableFactory, IInteractableFactory, ILookAtTargetFactory,
                 IRandomizedAnimationFactory>(container);
  BindEachAnew<IHelpingHandController, IHelpingHandView, IClickableController, Ui::Clickables::IClickableView,
               IDraggableController, Ui::Draggables::IDraggableView, Interactable>(container);
  for (auto bind : {BindShadows, BindWalkers, BindAnimatedTextures, BindTiles, BindVoxlings}) bind(container);
}

// Distance and lens belong together: 2 * 20 * tan(22.61986 / 2 degrees) = 8 units fit the view at
// z = 0. Changing one without the other changes the pixels per unit that tests count on.
Ref<SceneObject> GameKitTest::AddCamera() {
  return Spawn(R"({"name": "MainCamera", "position": [0, 0, -20], "components": [
    {"type": "Host.Camera", "lens": {"fieldOfView": 22.61986}}, {"type": "Host.ColliderRaycaster"}]})");
}

}  // namespace Ombrel::Testing
