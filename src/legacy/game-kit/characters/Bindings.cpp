/*
 * Registers the interfaces behind characters in groups, so that a bootstrap can bind just those it
 * needs. Factories and services are bound as singletons, controllers and views without that mark.
 */
#include "legacy/game-kit/characters/Bindings.h"

#include "legacy/game-kit/tiles/TileFactory.h"
#include "legacy/game-kit/voxlings/VoxlingFactory.h"

namespace Ombrel::Keldra::Reading {

// These are binding keys. A kind given to Character::FactoriesOf has to be spelled the same way to
// reach the factories bound under them.
constexpr const char* FigureCategories[] = {"Voxling", "Tile"};

template <class TFactory, class TController, class TView>
static void BindFactoryOf(IContainer& container) {
  container.Bind<TFactory>().AsSingleton();
  container.Bind<TController>();
  container.Bind<TView>();
}

void BindShadows(IContainer& container) { BindFactoryOf<IShadowFactory, IShadowController, IShadowView>(container); }

void BindWalkers(IContainer& container) {
  container.Bind<IWalkerUpdateService>().AsSingleton();
  BindFactoryOf<IWalkerFactory, IWalkerController, IWalkerView>(container);
}

void BindAnimatedTextures(IContainer& container) {
  BindFactoryOf<IAnimatedTextureFactory, IAnimatedTextureController, IAnimatedTextureView>(container);
}

void BindFacesAndIdleBreaks(IContainer& container) {
  // Each category gets a singleton factory of its own, while the controller and view below are
  // bound once, without a category, for both.
  for (auto category : FigureCategories) container.Bind<IRandomizedAnimationFactory>(category).AsSingleton();
  container.Bind<IRandomAnimationController>();
  container.Bind<IRandomAnimationView>();

  for (auto category : FigureCategories) container.Bind<ILookAtTargetFactory>(category).AsSingleton();
  container.Bind<ILookAtTargetController>();
  container.Bind<ILookAtTargetView>();
  container.Bind<ILookAtService>().AsSingleton();
}

void BindTiles(IContainer& container) { BindFactoryOf<ITileFactory, ITileController, ITileView>(container); }

// This binds the factory alone, so BindFactoryOf, which also wants a controller and a view, does
// not fit.
void BindVoxlings(IContainer& container) { container.Bind<IVoxlingFactory>().AsSingleton(); }

}  // namespace Ombrel::Keldra::Reading
