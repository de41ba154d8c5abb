/*
 * Fills the game's container: first the common reading bindings, then the audio keys as a
 * ready-made value, then the game's services, one shared instance of each. The JSON service is
 * resolved on the way, so it must be bound by the time the base class's setup returns.
 */
#include "games/tonesled/TonesledGameBootstrap.h"

#include "games/common/Bindings.h"
#include "games/tonesled/data/Payloads.h"
#include "games/tonesled/services/TonesledAudioManager.h"
#include "games/tonesled/services/TonesledBlackFade.h"
#include "games/tonesled/services/TonesledInactivityService.h"
#include "games/tonesled/services/TonesledLearningAnalyticsReporter.h"
#include "legacy/game-kit/floor-lights/DiscoLightUpdateService.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tonesled {

void TonesledGameBootstrap::SetupBindings(IContainer& container) {
  ReadingGameBootstrap::SetupBindings(container);
  container.BindValue(Make<TonesledAudio>());
  // Ties the general payload interface to this game's own payload type, so that JSON read as the
  // former can yield the latter.
  container.Resolve<JsonServices::V1::Interfaces::IJsonService>()
      ->MapInteropType<IGameDataPayload, TonesledGameDataPayload>();

  container.Bind<ITonesledAudioManager>().AsSingleton();
  container.Bind<ITonesledBlackFade>().AsSingleton();
  container.Bind<ITonesledGameDataService>().AsSingleton();
  container.Bind<ITonesledInactivityService>().AsSingleton();
  container.Bind<ITonesledLearningAnalyticsReporter>().AsSingleton();
  // The loop over a braced list compiles only if all the binders have the same type, so a new one
  // must share their signature.
  for (auto bind : {BindVoxlings, BindTiles, BindShadows, BindAnimatedTextures, BindWalkers}) bind(container);
  container.Bind<IDiscoLightUpdateService>().AsSingleton();
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
