/*
 * Registers the first word-house's classes after the shared ones: entry and scene types, level
 * controllers with their settings, and pieces of its world.
 */
#include "games/word-house/Types.h"

#include "games/common/Types.h"
#include "games/word-house/Entry.h"
#include "games/word-house/levels/BossGameplayController.h"
#include "games/word-house/levels/PracticeGameplayController.h"
#include "games/word-house/levels/PracticeTwoGameplayController.h"

using namespace Ombrel::Keldra::Reading::Quillfinch;

void RegisterWordHouseTypes() {
  RegisterGamesCommonTypes();
  Host::TypeRegistry::Add<QuillfinchGameBootstrap, GameEntryManager, GameEntrySettings, GameScene, GameSceneData>();
  // Scene data names a controller by its type's text, so one that is missing here could not be
  // found that way.
  Host::TypeRegistry::Add<BasicGameplaySettings, PracticeGameplayController, PracticeTwoGameplayController,
                          BossGameplayController>();
  Host::TypeRegistry::Add<AnimalSprites, TileDropTarget, ScoreTreeTextureSwap>();
}
