/*
 * Binds three kinds of shared helper as singletons, so that all who ask a container for one get
 * the same instance; each has its own function, so a game can bind just what it needs.
 */
#include "games/common/Bindings.h"

#include "games/common/sound/GameSounds.h"
#include "legacy/framework/ioc/Container.h"
#include "legacy/game-kit/idle-animation/RandomAnimation.h"
#include "legacy/game-kit/look-at/LookAtTarget.h"

namespace Ombrel::Games::Common {

void BindRandomAnimation(IContainer& container) { container.Bind<IRandomizedAnimationFactory>().AsSingleton(); }

void BindLookAt(IContainer& container) { container.Bind<ILookAtTargetFactory>().AsSingleton(); }

void BindGameSounds(IContainer& container) { container.Bind<GameSounds>().AsSingleton(); }

}  // namespace Ombrel::Games::Common
