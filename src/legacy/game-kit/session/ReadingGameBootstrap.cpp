#include "legacy/game-kit/session/ReadingGameBootstrap.h"

#include "legacy/game-kit/gameplay/GameFailure.h"
#include "legacy/game-kit/gameplay/GamePause.h"
#include "legacy/game-kit/gameplay/SoundBanks.h"
#include "legacy/game-kit/idle-animation/RandomAnimation.h"
#include "legacy/game-kit/look-at/LookAtTarget.h"
#include "legacy/game-kit/pre-render/PreRenderer.h"
#include "legacy/game-kit/routines/WaitPromiseService.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"
#include "legacy/sdk/content/ContentLoadingService.h"

namespace Ombrel::Keldra::Reading::GameSession {

constexpr const char* FigureCategories[] = {"Voxling", "Tile"};

void ReadingGameBootstrap::SetupBindings(IContainer& container) {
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

  for (auto category : FigureCategories) container.Bind<IRandomizedAnimationFactory>(category).AsSingleton();
  container.Bind<IRandomAnimationController>();
  container.Bind<IRandomAnimationView>();

  for (auto category : FigureCategories) container.Bind<ILookAtTargetFactory>(category).AsSingleton();
  container.Bind<ILookAtTargetController>();
  container.Bind<ILookAtTargetView>();
  container.Bind<ILookAtService>().AsSingleton();

  container.BindValue(Host::Shared(&container.Injector()));

  container.Bind<GamePause>();
  container.Bind<SoundBanks>();
  container.Bind<GameFailure>();
}

}  // namespace Ombrel::Keldra::Reading::GameSession
