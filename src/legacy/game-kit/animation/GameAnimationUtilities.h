#pragma once
#include "legacy/game-kit/routines/GameRoutineService.h"
#include "legacy/promises/Promise.h"
#include "legacy/util/scene/TransformTarget.h"

namespace Ombrel {

// Draws a child's eye to a piece: it rolls 5 degrees to either side until the promise settles, and then eases back.
namespace Keldra::Reading::Utilities::GameAnimationUtilities {

IPromise<> Wiggle(TransformTarget transform, IGameRoutineService& routineService);  // the caller settles it
// Intensity is swings from side to side in a second.
IPromise<> Wiggle(TransformTarget transform, IGameRoutineService& routineService, Host::Duration animTime,
                  float intensity);

}  // namespace Keldra::Reading::Utilities::GameAnimationUtilities

namespace GameAnimationUtilities = Keldra::Reading::Utilities::GameAnimationUtilities;

}  // namespace Ombrel
