/*
 * Tells the dependency container which classes make up the game. The common reading bindings come
 * first, then the services and helpers that the whole game shares, then the creatures and the
 * machine, and last the bindings that the games have in common.
 */
#include "games/slime-machine/entry/BlobtimeGameBootstrap.h"

#include "games/common/Bindings.h"
#include "games/common/hand/PointerHand.h"
#include "games/slime-machine/gameplay/Ceremonies.h"
#include "games/slime-machine/gameplay/RoundVoxlings.h"
#include "games/slime-machine/gameplay/Touches.h"
#include "legacy/web/activities/ReadingActivityService.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime {

void BlobtimeGameBootstrap::SetupBindings(IContainer& container) {
  using namespace Games::Common;
  ReadingGameBootstrap::SetupBindings(container);
  container.Bind<IGameDataService>().AsSingleton();
  // Names an interface and its implementation. IGameDataService, IPlayerDataService and
  // IScoreService are aliases of the classes themselves, so one name is enough for them.
  container.Bind<IReadingActivityService, Activities::ReadingActivityService>().AsSingleton();
  // The rounds, the score and the parts that use them must see the same state, hence a single
  // instance.
  container.Bind<IPlayerDataService>().AsSingleton();
  container.Bind<IScoreService>().AsSingleton();
  container.Bind<BlobtimeReporter>().AsSingleton();
  container.Bind<Storyteller>().AsSingleton();
  container.Bind<ICameraVectorResolver>().AsSingleton();
  container.Bind<IGameWorldController>().AsSingleton();
  container.Bind<IBlobtimeInactivityService>().AsSingleton();
  container.Bind<RoundVoxlings>().AsSingleton();
  container.Bind<Touches>().AsSingleton();
  container.Bind<Ceremonies>().AsSingleton();

  // From here on nothing asks for a singleton, so don't rely on these being shared.
  container.Bind<Voxlings::IVoxlingFactory>();
  container.Bind<IVoxlingsGroupController>();
  container.Bind<IVoxlingController>();
  container.Bind<IVoxlingView>();
  container.Bind<IPinballMachineController>();
  container.Bind<IPinballMachineModel>();
  container.Bind<IPinballMachineView>();
  PointerHand::Bind(container);
  // The braces need functions of one type: each takes just the container, and one that needs more
  // has to be called separately.
  for (auto bind : {BindShadows, BindAnimatedTextures, BindWalkers, BindRandomAnimation, BindLookAt, BindGameSounds})
    bind(container);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime
