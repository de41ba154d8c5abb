/*
 * Fills the container for the game: the reading game's own bindings first, then the data, the
 * world and its parts, and last the shared helpers.
 */
#include "games/boombox/entry/BassbangleGameBootstrap.h"

#include "games/boombox/gameplay/Chorus.h"
#include "games/boombox/gameplay/Rewards.h"
#include "games/boombox/gameplay/Touches.h"
#include "games/boombox/gameplay/VoxlingDragging.h"
#include "games/common/Bindings.h"
#include "legacy/web/activities/ReadingActivityService.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle {

void BassbangleGameBootstrap::SetupBindings(IContainer& container) {
  using namespace Games::Common;
  ReadingGameBootstrap::SetupBindings(container);
  container.Bind<IGameDataService>().AsSingleton();
  container.Bind<IReadingActivityService, Activities::ReadingActivityService>().AsSingleton();
  container.Bind<ICameraVectorResolver>().AsSingleton();
  // One instance each, so that the pending idle prompt, the reporter's start times and the score
  // are the same for whoever asks.
  BindSingletons<IPlayerDataService, IScoreService, IGameWorldController, BoomboxReporter, Storyteller,
                 IdlePromptEngine, Touches, VoxlingDragging, Chorus, Rewards>(container);

  BindEachAnew<IBoomboxController, IBoomboxModel, IBoomboxView>(container);
  BindEachAnew<ISoundSheetController, ISoundSheetModel, ISoundSheetView>(container);
  BindEachAnew<IWordCardController, IWordCardModel, IWordCardView>(container);
  BindEachAnew<Voxlings::IVoxlingFactory, IVoxlingsGroupController, IVoxlingController, IVoxlingView>(container);
  // The list deduces one function pointer type, so a binder added here must have the same
  // signature as the others.
  for (auto bind : {BindShadows, BindAnimatedTextures, BindWalkers, BindRandomAnimation, BindLookAt, BindGameSounds})
    bind(container);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle
