/*
 * Tells the container how to make the parts of the game. The base's bindings come first, then the
 * helper groups that take the container, then the game's own world, services and timelines. Nearly
 * all of the game's own types go through BindSingletons, so parts that ask for the same type share
 * one object.
 */
#include "games/word-house-two/QuillfinchGameBootstrap.h"

#include "games/common/Bindings.h"
#include "games/word-house-two/house/BirdHouseController.h"
#include "games/word-house-two/house/Chickadee.h"
#include "games/word-house-two/house/ElkoninBoxController.h"
#include "games/word-house-two/rounds/QuillfinchRoundManager.h"
#include "games/word-house-two/services/QuillfinchInactivityService.h"
#include "games/word-house-two/services/QuillfinchLearningAnalyticsReporter.h"
#include "games/word-house-two/services/QuillfinchScoreService.h"
#include "games/word-house-two/services/QuillfinchTileAssetManager.h"
#include "games/word-house-two/services/TilesetService.h"
#include "games/word-house-two/sound/QuillfinchAudioManager.h"
#include "games/word-house-two/timelines/QuillfinchTimelineDecoder.h"
#include "games/word-house-two/timelines/TimelineDynamicTileManager.h"
#include "games/word-house-two/world/Cuckoo.h"
#include "games/word-house-two/world/QuillfinchWorld.h"
#include "games/word-house-two/world/ScoreTree.h"
#include "legacy/game-kit/timelines/TimelineManager.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// The fold expression makes one Bind and AsSingleton call for each type, from left to right.
template <class... T>
static void BindSingletons(IContainer& container) {
  (container.Bind<T>().AsSingleton(), ...);
}

void QuillfinchGameBootstrap::SetupBindings(IContainer& container) {
  ReadingGameBootstrap::SetupBindings(container);
  // The element type is deduced from the braces, so each helper in them must have the same
  // signature; a different one would not compile.
  for (auto bind : {BindTiles, BindShadows, BindAnimatedTextures, BindWalkers, Games::Common::BindGameSounds})
    bind(container);
  // Unlike the bindings below, this one is not a singleton, which would make all who ask for a
  // tile model share one.
  container.Bind<IQuillfinchTileModel>();

  BindSingletons<IQuillfinchWorldController, IQuillfinchWorldView, IBirdHouseController, IBirdHouseView,
                 IElkoninBoxController, IElkoninBoxView, IScoreTreeController, IScoreTreeView, IChickadeeController,
                 IChickadeeView, ICuckooController, ICuckooView, IScoreTreeSwingController, IScoreTreeSwingView,
                 PieceFactory>(container);
  BindSingletons<IQuillfinchScoreService, IQuillfinchLearningAnalyticsReporter, IQuillfinchAudioManager,
                 IQuillfinchInactivityService, ITilesetService, IQuillfinchRoundManager, IQuillfinchTileAssetManager>(
      container);
  BindSingletons<Timeline::ITimelineCreatorFactory, ITimelineDynamicTileManager, ITimelineManager>(container);
  // Here the type asked for and the type made differ. BindSingletons binds each of its types on
  // its own, so it can't express such a pair.
  container.Bind<ITimelineSetupDecoder, QuillfinchTimelineDecoder>().AsSingleton();
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
