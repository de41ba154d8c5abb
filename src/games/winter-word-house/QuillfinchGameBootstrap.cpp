/*
 * Fills the container from which the game's parts get one another. The base bindings come first,
 * then the shared ones for tiles, shadows, textures, walkers and sounds, and then this game's own.
 * Apart from the tile model, this game's parts are singletons, which lets the gameplay controller,
 * the rounds and the tests work on the same state.
 */
#include "games/winter-word-house/QuillfinchGameBootstrap.h"

#include "games/common/Bindings.h"
#include "games/winter-word-house/house/BirdHouseController.h"
#include "games/winter-word-house/house/Chickadee.h"
#include "games/winter-word-house/house/ElkoninBoxController.h"
#include "games/winter-word-house/rounds/QuillfinchRoundManager.h"
#include "games/winter-word-house/services/QuillfinchInactivityService.h"
#include "games/winter-word-house/services/QuillfinchLearningAnalyticsReporter.h"
#include "games/winter-word-house/services/QuillfinchScoreService.h"
#include "games/winter-word-house/services/QuillfinchTileAssetManager.h"
#include "games/winter-word-house/services/TilesetService.h"
#include "games/winter-word-house/sound/QuillfinchAudioManager.h"
#include "games/winter-word-house/timelines/QuillfinchTimelineDecoder.h"
#include "games/winter-word-house/timelines/TimelineDynamicTileManager.h"
#include "games/winter-word-house/world/Cuckoo.h"
#include "games/winter-word-house/world/QuillfinchWorld.h"
#include "games/winter-word-house/world/ScoreTree.h"
#include "legacy/game-kit/timelines/TimelineManager.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

void QuillfinchGameBootstrap::SetupBindings(IContainer& container) {
  using Games::Common::BindSingletons;
  ReadingGameBootstrap::SetupBindings(container);
  for (auto bind : {BindTiles, BindShadows, BindAnimatedTextures, BindWalkers, Games::Common::BindGameSounds})
    bind(container);
  // Left without AsSingleton, unlike the pieces below, so that tiles do not share one model.
  container.Bind<IQuillfinchTileModel>();

  // Controllers stand beside their views because PieceFactory is asked for both at once, as in the
  // gameplay controller's SetupWorld.
  BindSingletons<IQuillfinchWorldController, IQuillfinchWorldView, IBirdHouseController, IBirdHouseView,
                 IElkoninBoxController, IElkoninBoxView, IScoreTreeController, IScoreTreeView, IChickadeeController,
                 IChickadeeView, ICuckooController, ICuckooView, IScoreTreeSwingController, IScoreTreeSwingView,
                 PieceFactory>(container);
  BindSingletons<IQuillfinchScoreService, IQuillfinchLearningAnalyticsReporter, IQuillfinchAudioManager,
                 IQuillfinchInactivityService, ITilesetService, IQuillfinchRoundManager, IQuillfinchTileAssetManager>(
      container);
  BindSingletons<Timeline::ITimelineCreatorFactory, ITimelineDynamicTileManager, ITimelineManager>(container);
  // Timeline code that asks for the decoder interface gets this game's own decoder.
  container.Bind<ITimelineSetupDecoder, QuillfinchTimelineDecoder>().AsSingleton();
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
