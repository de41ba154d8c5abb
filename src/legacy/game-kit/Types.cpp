#include "legacy/game-kit/Types.h"

#include "legacy/game-kit/helping-hand/HelpingHandAnimationManager.h"
#include "legacy/game-kit/helping-hand/HelpingHandRenderingSetup.h"
#include "legacy/game-kit/helping-hand/HelpingHandShadow.h"
#include "legacy/game-kit/idle-animation/AnimatorStateMachine.h"
#include "legacy/game-kit/idle-animation/RandomAnimBehaviorData.h"
#include "legacy/game-kit/touch/InteractableDropzone.h"
#include "legacy/sdk/Types.h"
#include "presentation/Types.h"

using namespace Ombrel;
using namespace Ombrel::Keldra::Reading;
using Host::TypeRegistry;

void RegisterLegacyGameKitTypes() {
  RegisterLegacySdkTypes();
  RegisterPresentationTypes();

  TypeRegistry::Add<InteractableDropzone, AnimatorStateMachine, RandomAnimBehaviorData>();
  TypeRegistry::Add<HelpingHand::HelpingHandAnimationManager, HelpingHand::HelpingHandShadow,
                    HelpingHand::HelpingHandRenderingSetup>();
}
