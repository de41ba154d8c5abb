#include "games/word-house/Entry.h"

#include "games/common/Bindings.h"
#include "games/common/hand/PointerHand.h"
#include "games/word-house/data/ScoreService.h"
#include "games/word-house/gameplay/Storyteller.h"

namespace Ombrel::Keldra::Reading::Quillfinch {

template <class TController, class TView>
static void BindPiece(IContainer& container) {
  container.Bind<TController>();
  container.Bind<TView>();
}

void QuillfinchGameBootstrap::SetupBindings(IContainer& container) {
  ReadingGameBootstrap::SetupBindings(container);
  container.Bind<IGameDataService>().AsSingleton();
  container.Bind<IPlayerDataService>().AsSingleton();
  container.Bind<IScoreService>();
  container.Bind<QuillfinchReporter>().AsSingleton();
  container.Bind<Storyteller>().AsSingleton();
  container.Bind<RoundTiles>().AsSingleton();
  container.Bind<IGameWorldController>();
  container.Bind<IQuillfinchTileFactory>().AsSingleton();
  container.Bind<ICameraVectorResolver>().AsSingleton();

  PointerHand::Bind(container);
  BindPiece<IBirdHouseController, IBirdHouseView>(container);
  BindPiece<IScoreTreeController, IScoreTreeView>(container);
  BindPiece<IChickadeeController, IChickadeeView>(container);
  BindPiece<ICuckooController, ICuckooView>(container);
  BindPiece<IWordTileController, IWordTileView>(container);
  for (auto bind : {BindShadows, BindAnimatedTextures, BindWalkers, BindRandomAnimation, BindLookAt, BindGameSounds})
    bind(container);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch
