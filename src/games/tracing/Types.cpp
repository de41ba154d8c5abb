/*
 * Adds the tracing game's classes to the type registry, after the types that the games share. The
 * calls go by area: bootstrap and version, scenes, gameplay, the canvas with its painters and
 * touchable parts, and the makers of letter and animal forms. A new class belongs in the call for
 * its area.
 */
#include "games/tracing/Types.h"

#include "games/common/Types.h"
#include "games/tracing/Scenes.h"
#include "games/tracing/ScrivenpathGameBootstrap.h"
#include "games/tracing/Versions.h"
#include "games/tracing/canvas/PaintCanvas.h"
#include "games/tracing/gameplay/GameplayController.h"
#include "games/tracing/letters/FormMakers.h"
#include "games/tracing/painter/PointerPainter.h"
#include "games/tracing/painter/VoxlingMover.h"
#include "games/tracing/world/HelpingHandTracer.h"
#include "games/tracing/world/MaterialOffsetAnimator.h"
#include "games/tracing/world/Touchables.h"

namespace Tracing = Ombrel::Keldra::Reading::Scrivenpath;
using namespace Tracing;

void RegisterTracingTypes() {
  RegisterGamesCommonTypes();
  using Host::TypeRegistry;
  TypeRegistry::Add<ScrivenpathGameBootstrap, Ombrel::GameSdk::Metadata::ScrivenpathVersionProvider>();
  TypeRegistry::Add<Tracing::Scenes::GameEntryManager, Tracing::Scenes::GameEntrySettings, Tracing::Scenes::GameScene,
                    Tracing::Scenes::GameSceneData>();
  // `Gameplay` is found through the using-directive above, as a namespace inside the one that
  // `Tracing` stands for.
  TypeRegistry::Add<Gameplay::PracticeGameplayController, Gameplay::BasicGameplaySettings>();
  TypeRegistry::Add<PaintCanvas, PointerPainter, VoxlingMover, TraceTracker, HelpingHandTracer, KeldraInteractable,
                    RaycastTarget, MaterialOffsetAnimator>();
  TypeRegistry::Add<LetterMaker, AnimalMaker, FormSettings, AnimalLook>();
}
