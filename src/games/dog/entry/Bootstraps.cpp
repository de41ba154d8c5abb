#include "games/dog/entry/Bootstraps.h"

#include "games/common/Bindings.h"
#include "games/dog/gameplay/GameplayController.h"
#include "games/dog/single-guided/TutorialStrategies.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bootstraps {

void SniffletoneGameBootstrap::SetupBindings(IContainer& container) {
  namespace Common = Games::Common;
  ReadingGameBootstrap::SetupBindings(container);
  container.Bind<IGameDataService>().AsSingleton();
  container.Bind<SingleGuided::ITutorialStrategyResolver>().AsSingleton();
  container.Bind<IPlayerDataService>().AsSingleton();
  container.Bind<Common::ICameraVectorResolver>().AsSingleton();
  container.Bind<SniffletoneReporter>().AsSingleton();
  container.Bind<Narrator>().AsSingleton();

  Common::BindEachAnew<IScoreService, IGameWorldController, PropFactory, IDogController, IDogView>(container);
  Common::BindEachAnew<IVoxlingFactory, IVoxlingsGroupController, IVoxlingController, IVoxlingView>(container);
  Common::BindEachAnew<IIntroBonesPileController, IBoneFactory, IBonesGroupController, IBoneController, IBoneView>(
      container);
  Common::BindEachAnew<IGoalBoxGroupController, IGoalBoxController, IGoalBoxView>(container);
  Common::BindEachAnew<ICardFactory, ICardController, ICardView>(container);
  Common::BindEachAnew<IScoreBoardController, IScoreBoardView, IVoxlingCelebrationController>(container);
  for (auto bind : {BindShadows, BindAnimatedTextures, BindWalkers, Common::BindRandomAnimation, Common::BindLookAt,
                    Common::BindGameSounds})
    bind(container);
}

void SingleGuidedBootstrap::SetupBindings(IContainer& container) {
  SniffletoneGameBootstrap::SetupBindings(container);
  container.Bind<IValidityStrategy, SingleSoundValidityStrategy>();
}

void WordUnguidedBootstrap::SetupBindings(IContainer& container) {
  SniffletoneGameBootstrap::SetupBindings(container);
  container.Bind<IValidityStrategy, WordValidityStrategy>();
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bootstraps
