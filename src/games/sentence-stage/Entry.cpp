#include "games/sentence-stage/Entry.h"

#include "games/common/Bindings.h"
#include "games/common/hand/PointerHand.h"
#include "games/common/tiles/WordTileView.h"
#include "games/sentence-stage/gameplay/Finale.h"
#include "games/sentence-stage/gameplay/GuidedBuilding.h"
#include "games/sentence-stage/gameplay/Opening.h"

namespace Ombrel::Keldra::Reading::Phrasefest {

void PhrasefestGameBootstrap::SetupBindings(IContainer& container) {
  ReadingGameBootstrap::SetupBindings(container);
  for (auto bind : {BindShadows, BindAnimatedTextures, BindRandomAnimation, BindWalkers, BindLookAt, BindGameSounds})
    bind(container);
  PointerHand::Bind(container);

  container.Bind<IGameDataService>().AsSingleton();
  container.Bind<IGameWorldController>().AsSingleton();
  container.Bind<ICameraVectorResolver>().AsSingleton();
  container.Bind<IPlayerDataService>().AsSingleton();
  container.Bind<PhrasefestReporter>().AsSingleton();
  container.Bind<Stagecraft>().AsSingleton();
  container.Bind<RoundTiles>().AsSingleton();
  container.Bind<Prompter>().AsSingleton();
  container.Bind<StageControls>().AsSingleton();
  container.Bind<GuidedBuilding>().AsSingleton();
  container.Bind<ClapOMeter>().AsSingleton();
  container.Bind<Opening>().AsSingleton();
  container.Bind<Finale>().AsSingleton();
  container.Bind<IPhrasefestTileFactory>().AsSingleton();
  container.Bind<WordTileController<IGameWorldController>>();
  container.Bind<IWordTileModel>();
  container.Bind<IWordTileView>();
}

GameEntryManager::GameEntryManager()
    : EntryManager({.SessionName = "Phrasefest",
                    .LogsStart = EntryOptions::StartLog::AfterStoring,
                    .LogsProgress = true,
                    .LogsWholeResponse = true,
                    .ReportsMissingMixers = true}) {}

void GameEntryManager::OnActivityStarted(const Response& response) {
  auto activity = response.ActivityInfo();
  _gameDataService->LevelType = activity ? activity->Name() : "";
  EntryManager::OnActivityStarted(response);
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest
