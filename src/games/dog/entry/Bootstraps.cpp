#include "games/dog/entry/Bootstraps.h"

#include "games/common/Bindings.h"
#include "games/dog/gameplay/GameplayController.h"
#include "games/dog/single-guided/TapTour.h"
#include "games/dog/single-guided/TutorialStrategies.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bootstraps {

void SniffletoneGameBootstrap::SetupBindings(IContainer& container) {
  namespace Common = Games::Common;
  ReadingGameBootstrap::SetupBindings(container);
  Common::BindSingletons<IGameDataService, IPlayerDataService, IScoreService, IGameWorldController, Turn, AnswerBoxes,
                         Touches, Narrator, SniffletoneReporter, Common::ICameraVectorResolver>(container);
  Common::BindEachAnew<PropFactory, IDogController, IDogView>(container);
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
  container.Bind<IValidityStrategy, SingleSoundValidityStrategy>().AsSingleton();
  Games::Common::BindSingletons<SingleGuided::ITutorialStrategyResolver, SingleGuided::TapTour>(container);
}

void WordUnguidedBootstrap::SetupBindings(IContainer& container) {
  SniffletoneGameBootstrap::SetupBindings(container);
  container.Bind<IValidityStrategy, WordValidityStrategy>().AsSingleton();
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Bootstraps
