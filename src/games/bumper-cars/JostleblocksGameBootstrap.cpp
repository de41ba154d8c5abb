/*
 * Fills the dependency container for the game. After the base class has bound its share, it adds
 * the audio keys that the cars get injected, a JSON mapping, the singletons and the shared scene
 * binders.
 */
#include "games/bumper-cars/JostleblocksGameBootstrap.h"

#include "games/bumper-cars/data/Payloads.h"
#include "games/bumper-cars/services/JostleblocksAudioManager.h"
#include "games/bumper-cars/services/JostleblocksInactivityService.h"
#include "games/common/Bindings.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

void JostleblocksGameBootstrap::SetupBindings(IContainer& container) {
  ReadingGameBootstrap::SetupBindings(container);
  container.BindValue(Host::Make<JostleblocksAudio>());
  // Data asked for as the interface IGameDataPayload is thereby built as this game's own payload
  // class.
  container.Resolve<JsonServices::V1::Interfaces::IJsonService>()
      ->MapInteropType<IGameDataPayload, JostleblocksGameDataPayload>();

  container.Bind<IJostleblocksAudioManager>().AsSingleton();
  container.Bind<IJostleblocksInactivityService>().AsSingleton();
  container.Bind<IJostleblocksLearningAnalyticsReporter>().AsSingleton();
  for (auto bind : {BindTiles, BindShadows, BindAnimatedTextures, BindWalkers, Games::Common::BindLookAt})
    bind(container);
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
