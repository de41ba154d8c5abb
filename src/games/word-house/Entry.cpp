/*
 * Fills the container for the first word-house: the base's bindings, then services and gameplay
 * parts as singletons, then the pieces of the world, and last the groups that bring a bind
 * function of their own.
 */
#include "games/word-house/Entry.h"

#include "games/common/Bindings.h"
#include "games/common/hand/PointerHand.h"
#include "games/word-house/gameplay/Pendulum.h"
#include "games/word-house/gameplay/Rewards.h"
#include "games/word-house/gameplay/Touches.h"

namespace Ombrel::Keldra::Reading::Quillfinch {

void QuillfinchGameBootstrap::SetupBindings(IContainer& container) {
  ReadingGameBootstrap::SetupBindings(container);
  BindSingletons<IGameDataService, IPlayerDataService, IScoreService, QuillfinchReporter, IQuillfinchInactivityService,
                 IGameWorldController, IQuillfinchTileFactory, ICameraVectorResolver>(container);
  BindSingletons<Storyteller, RoundTiles, Pendulum, BlendingSlider, Touches, Rewards>(container);
  // These are kept apart from the singletons because a world can hold several pieces of a kind, as
  // it does with word tiles.
  BindEachAnew<IBirdHouseController, IBirdHouseView, IScoreTreeController, IScoreTreeView, IChickadeeController,
               IChickadeeView, ICuckooController, ICuckooView, IWordTileController, IWordTileView>(container);
  PointerHand::Bind(container);
  for (auto bind : {BindShadows, BindAnimatedTextures, BindWalkers, BindRandomAnimation, BindLookAt, BindGameSounds})
    bind(container);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch
