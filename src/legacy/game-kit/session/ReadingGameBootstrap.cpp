/*
 * Fills a game's container with the services that the session, the scene and the gameplay classes
 * get injected. It only registers types, apart from the injector, which is there already.
 */
#include "legacy/game-kit/session/ReadingGameBootstrap.h"

#include "legacy/game-kit/characters/Bindings.h"
#include "legacy/game-kit/gameplay/GameFailure.h"
#include "legacy/game-kit/gameplay/GameMenu.h"
#include "legacy/game-kit/gameplay/GamePause.h"
#include "legacy/game-kit/gameplay/SoundBanks.h"
#include "legacy/game-kit/pre-render/PreRenderer.h"
#include "legacy/game-kit/routines/WaitPromiseService.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"
#include "legacy/sdk/content/ContentLoadingService.h"

namespace Ombrel::Keldra::Reading::GameSession {

void ReadingGameBootstrap::SetupBindings(IContainer& container) {
  // These are singletons because they are shared by state: `Quit` in the session service disposes
  // of the audio, inactivity and routine services, which stops the game only if its other classes
  // use the same instances.
  container.Bind<Sdk::IContentLoadingService>().AsSingleton();
  container.Bind<IGameRoutineService>().AsSingleton();
  container.Bind<IGameSoundBankLocator>().AsSingleton();
  container.Bind<IGameAudioService>().AsSingleton();
  container.Bind<IWaitPromiseService>().AsSingleton();
  container.Bind<ILearningAnalyticsService>().AsSingleton();
  container.Bind<IGameActivityService>().AsSingleton();
  container.Bind<IInactivityService>().AsSingleton();
  container.Bind<IPreRenderer>().AsSingleton();
  container.Bind<IGameSessionService>().AsSingleton();

  BindFacesAndIdleBreaks(container);
  // Makes the container's own injector available to classes that ask for it.
  container.BindValue(Host::Shared(&container.Injector()));

  container.Bind<GameMenu>();
  container.Bind<GamePause>();
  container.Bind<SoundBanks>();
  container.Bind<GameFailure>();
}

}  // namespace Ombrel::Keldra::Reading::GameSession
