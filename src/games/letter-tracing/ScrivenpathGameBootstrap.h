/*
 * Registers the services that letter tracing resolves from its container: the base bindings first,
 * then helpers shared by the games, then its own.
 */
#pragma once
#include "games/common/Bindings.h"
#include "games/common/hand/PointerHand.h"
#include "games/common/world/CameraVectorResolver.h"
#include "games/letter-tracing/canvas/StrokeTracing.h"
#include "games/letter-tracing/canvas/VoxlingPair.h"
#include "games/letter-tracing/data/GameData.h"
#include "games/letter-tracing/world/GameWorldController.h"
#include "legacy/game-kit/session/ReadingGameBootstrap.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// Fills the container of letter tracing.
class ScrivenpathGameBootstrap final : public ReadingGameBootstrap {
 public:
  void SetupBindings(IContainer& container) override {
    using namespace Common;
    ReadingGameBootstrap::SetupBindings(container);
    for (auto bind : {BindShadows, BindAnimatedTextures, BindRandomAnimation, BindGameSounds}) bind(container);
    PointerHand::Bind(container);
    container.Bind<ICameraVectorResolver>().AsSingleton();
    container.Bind<GameData::IGameDataService>().AsSingleton();
    container.Bind<PlayerData::IPlayerDataService>().AsSingleton();
    // Of the Bind calls in this method, the only one without AsSingleton, so it takes the
    // container's default lifetime.
    container.Bind<IGameWorldController>();
    container.Bind<TracingReporter>().AsSingleton();
    // Shared, so that whoever resolves it works on the same stroke and painter; the tests reach
    // the painter this way.
    container.Bind<StrokeTracing>().AsSingleton();
    container.Bind<VoxlingPair>().AsSingleton();
  }
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
