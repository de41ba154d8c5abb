#pragma once
#include "legacy/framework/ioc/Container.h"
#include "legacy/game-kit/characters/Bindings.h"

// What a game's bootstrap may bind after its base's, beside the shadows, walkers and the rest of its characters.
namespace Ombrel::Games::Common {

using Ombrel::Keldra::Reading::BindAnimatedTextures;
using Ombrel::Keldra::Reading::BindShadows;
using Ombrel::Keldra::Reading::BindTiles;
using Ombrel::Keldra::Reading::BindVoxlings;
using Ombrel::Keldra::Reading::BindWalkers;

// The base binds these two factories only for "Voxling" and "Tile"; a game asks for them without a category.
void BindRandomAnimation(IContainer& container);
void BindLookAt(IContainer& container);

void BindGameSounds(IContainer& container);

// All who ask for one of these share it.
template <class... T>
void BindSingletons(IContainer& container) {
  (container.Bind<T>().AsSingleton(), ...);
}

// Whoever asks for one of these gets a new one.
template <class... T>
void BindEachAnew(IContainer& container) {
  (container.Bind<T>(), ...);
}

}  // namespace Ombrel::Games::Common
