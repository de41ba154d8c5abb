/*
 * Fills the game's container, first with the bindings shared by the reading games, then with its
 * own audio, payload mapping and services.
 */
#include "games/jostleblocks/JostleblocksGameBootstrap.h"

#include "games/common/Bindings.h"
#include "games/jostleblocks/data/Payloads.h"
#include "games/jostleblocks/services/JostleblocksAudioManager.h"
#include "games/jostleblocks/services/JostleblocksInactivityService.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

void JostleblocksGameBootstrap::SetupBindings(IContainer& container) {
  ReadingGameBootstrap::SetupBindings(container);
  container.BindValue(Host::Make<JostleblocksAudio>());
  // Resolved while bindings are still being made. Nothing in this method binds the JSON service,
  // so the base call has to come first.
  container.Resolve<JsonServices::V1::Interfaces::IJsonService>()
      ->MapInteropType<IGameDataPayload, JostleblocksGameDataPayload>();

  container.Bind<IJostleblocksAudioManager>().AsSingleton();
  container.Bind<IJostleblocksInactivityService>().AsSingleton();
  container.Bind<IJostleblocksLearningAnalyticsReporter>().AsSingleton();
  for (auto bind : {BindTiles, BindShadows, BindAnimatedTextures, BindWalkers, Games::Common::BindLookAt})
    bind(container);
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
