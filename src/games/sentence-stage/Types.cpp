#include "games/sentence-stage/Types.h"

#include "games/common/Types.h"
#include "games/sentence-stage/Entry.h"
#include "games/sentence-stage/Versions.h"
#include "games/sentence-stage/gameplay/PracticeGameplayController.h"

using namespace Ombrel::Keldra::Reading::Phrasefest;

void RegisterSentenceStageTypes() {
  RegisterGamesCommonTypes();
  Host::TypeRegistry::Add<PhrasefestGameBootstrap, GameEntryManager, GameEntrySettings, GameScene, GameSceneData>();
  Host::TypeRegistry::Add<BasicGameplaySettings, PracticeGameplayController>();
  Host::TypeRegistry::Add<SpawnLocator, TileDropTarget, PhrasefestSlider, AudienceTile>();
  Host::TypeRegistry::Add<Ombrel::GameSdk::Metadata::PhrasefestVersionProvider>();
}
