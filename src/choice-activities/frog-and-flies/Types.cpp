/*
 * Registers the frog scene's component types with the host's registry, on top of the template
 * framework's own. A new component of the scene needs a place in these lists; ToadsnackAudio and
 * ToadsnackReporter, which the container creates by type, have none.
 */
#include "choice-activities/frog-and-flies/Types.h"

#include "choice-activities/frog-and-flies/entry/ToadsnackEntryPoint.h"
#include "choice-activities/frog-and-flies/entry/ToadsnackInstaller.h"
#include "templates/Types.h"

using namespace Host;
using namespace Ombrel::Toadsnack;

void RegisterToadsnackTypes() {
  RegisterTemplatesTypes();
  TypeRegistry::Add<ToadsnackEntryPoint, ToadsnackInstaller, ToadsnackVideoController>();
  TypeRegistry::Add<ToadsnackGame, ToadsnackUiController, ToadsnackCameraController, ToadsnackSfxPlayer>();
  TypeRegistry::Add<ToadsnackAnimations, RoundController, IslandAnimationController>();
  TypeRegistry::Add<FlyController, PromptController, LilyPadController, FrogAnimationEvents, BugAnimationEvents>();
}
