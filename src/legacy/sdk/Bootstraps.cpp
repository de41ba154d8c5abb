/*
 * Registers the SDK's singletons in a container, in two layers. The first binds the factories of
 * the game model with the settings, player properties and resolver they go with; the second runs
 * the first through the container and then adds the longer-lived services, so a container set up
 * with the second needs no separate call for the first.
 */
#include "legacy/sdk/Bootstraps.h"

#include "legacy/sdk/audio/GameSoundBank.h"
#include "legacy/sdk/audio/GameVolumeOutputService.h"
#include "legacy/sdk/content/GameAssetService.h"
#include "legacy/sdk/factories/EntityFactory.h"
#include "legacy/sdk/factories/GameFactory.h"
#include "legacy/sdk/factories/SceneFactory.h"
#include "legacy/sdk/lifecycle/GameTransitionService.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"
#include "legacy/sdk/progress/GameLevelService.h"
#include "legacy/sdk/progress/PersistentPlayerPropertyService.h"

namespace Ombrel::GameSdk::V1 {

void GameSdkBootstrap::SetupBindings(IContainer& container) {
  container.Bind<IGameFactory>().AsSingleton();
  container.Bind<ISceneFactory>().AsSingleton();
  container.Bind<IEntityFactory>().AsSingleton();
  container.Bind<IEntityComponentFactory>().AsSingleton();
  container.Bind<IContentFactory>().AsSingleton();
  container.Bind<IGameTransitionService>().AsSingleton();
  container.Bind<IGameSdkSettings>().AsSingleton();
  container.Bind<IPlayerProperties>().AsSingleton();
  container.Bind<IActiveGameResolver>().AsSingleton();
}

void GameServicesBootstrap::SetupBindings(IContainer& container) {
  container.Bootstrap<GameSdkBootstrap>();
  container.Bind<IPersistentPlayerPropertyService>().AsSingleton();
  container.Bind<ILevelService>().AsSingleton();
  container.Bind<IGameVersionService>().AsSingleton();
  // Named by interface and by class: callers ask for the former, and the container builds the
  // latter.
  container.Bind<IGameAssetService, GameAssetService>().AsSingleton();
  container.Bind<IGameSoundBankResolver>().AsSingleton();
  container.Bind<IGameAudioOutputService>().AsSingleton();
}

}  // namespace Ombrel::GameSdk::V1
