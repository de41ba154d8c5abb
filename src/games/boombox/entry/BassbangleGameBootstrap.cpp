#include "games/boombox/entry/BassbangleGameBootstrap.h"

#include "games/boombox/data/ScoreService.h"
#include "games/boombox/gameplay/BoomboxReporter.h"
#include "games/boombox/gameplay/IdlePromptEngine.h"
#include "games/boombox/world/GameWorldController.h"
#include "games/common/Bindings.h"
#include "legacy/web/activities/ReadingActivityService.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle {

void BassbangleGameBootstrap::SetupBindings(IContainer& container) {
  using namespace Games::Common;
  ReadingGameBootstrap::SetupBindings(container);
  container.Bind<IGameDataService>().AsSingleton();
  container.Bind<IReadingActivityService, Activities::ReadingActivityService>().AsSingleton();
  container.Bind<IPlayerDataService>().AsSingleton();
  container.Bind<BoomboxReporter>().AsSingleton();
  container.Bind<Storyteller>().AsSingleton();
  container.Bind<ICameraVectorResolver>().AsSingleton();

  BindEachAnew<IScoreService, IGameWorldController, IdlePromptEngine>(container);
  BindEachAnew<IBoomboxController, IBoomboxModel, IBoomboxView>(container);
  BindEachAnew<ISoundSheetController, ISoundSheetModel, ISoundSheetView>(container);
  BindEachAnew<IWordCardController, IWordCardModel, IWordCardView>(container);
  BindEachAnew<Voxlings::IVoxlingFactory, IVoxlingsGroupController, IVoxlingController, IVoxlingView>(container);
  for (auto bind : {BindShadows, BindAnimatedTextures, BindWalkers, BindRandomAnimation, BindLookAt, BindGameSounds})
    bind(container);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle
