/*
 * Fills the container with what the sound sleds need on top of the shared reading game, with one
 * instance of each of the game's services.
 */
#include "games/sound-sleds/TonesledGameBootstrap.h"

#include "games/common/Bindings.h"
#include "games/sound-sleds/data/Payloads.h"
#include "games/sound-sleds/services/TonesledAudioManager.h"
#include "games/sound-sleds/services/TonesledBlackFade.h"
#include "games/sound-sleds/services/TonesledInactivityService.h"
#include "games/sound-sleds/services/TonesledLearningAnalyticsReporter.h"
#include "legacy/game-kit/floor-lights/DiscoLightUpdateService.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tonesled {

void TonesledGameBootstrap::SetupBindings(IContainer& container) {
  // The base comes first: IJsonService is resolved below but not bound here, so it must be there
  // by then.
  ReadingGameBootstrap::SetupBindings(container);
  container.BindValue(Make<TonesledAudio>());
  // From here on a request for the interface IGameDataPayload is read as this game's own payload.
  container.Resolve<JsonServices::V1::Interfaces::IJsonService>()
      ->MapInteropType<IGameDataPayload, TonesledGameDataPayload>();

  container.Bind<ITonesledAudioManager>().AsSingleton();
  container.Bind<ITonesledBlackFade>().AsSingleton();
  container.Bind<ITonesledGameDataService>().AsSingleton();
  container.Bind<ITonesledInactivityService>().AsSingleton();
  container.Bind<ITonesledLearningAnalyticsReporter>().AsSingleton();
  for (auto bind : {BindVoxlings, BindTiles, BindShadows, BindAnimatedTextures, BindWalkers}) bind(container);
  container.Bind<IDiscoLightUpdateService>().AsSingleton();
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
