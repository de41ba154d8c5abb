/*
 * Fills the container for the game: the base class's bindings first, then the mapping from the
 * payload interface to its class for the JSON service, and last the game's own services as
 * singletons.
 */
#pragma once
#include "games/carousel/data/Payloads.h"
#include "games/carousel/services/SpinnertextInactivityService.h"
#include "games/carousel/services/SpinnertextLearningAnalyticsReporter.h"
#include "games/carousel/services/SpinnertextSounds.h"
#include "games/common/Bindings.h"
#include "legacy/game-kit/floor-lights/DiscoLightUpdateService.h"
#include "legacy/game-kit/session/ReadingGameBootstrap.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

// Binds the game's services. The controller adds the `GameAudioData` once that is loaded.
class SpinnertextGameBootstrap final : public ReadingGameBootstrap {
 public:
  void SetupBindings(IContainer& container) override {
    ReadingGameBootstrap::SetupBindings(container);
    // The JSON service is fetched here, not bound, so it must already be registered when this line
    // runs.
    container.Resolve<JsonServices::V1::Interfaces::IJsonService>()
        ->MapInteropType<IGameDataPayload, SpinnertextGameDataPayload>();

    for (auto bind : {BindTiles, BindShadows, BindAnimatedTextures, BindWalkers}) bind(container);
    container.Bind<SpinnertextSounds>().AsSingleton();
    // As a singleton, the instance that the controller gives the audio data is the one that others
    // get too.
    container.Bind<ISpinnertextInactivityService>().AsSingleton();
    container.Bind<ISpinnertextLearningAnalyticsReporter>().AsSingleton();
    container.Bind<IDiscoLightUpdateService>().AsSingleton();
  }
};

}  // namespace Ombrel::Keldra::Reading::Spinnertext
