/*
 * Adds the letter tracing classes to the host's type registry. A single call first has the shared
 * game types registered, then adds this game's own in groups: the bootstrap and version provider,
 * the scene classes, the gameplay controller with its settings, the canvas with its painters and
 * touchable things, and the makers of letters and animals. A new class that the content refers to
 * needs an entry in one of these groups.
 */
#include "games/letter-tracing/Types.h"

#include "games/common/Types.h"
#include "games/letter-tracing/Scenes.h"
#include "games/letter-tracing/ScrivenpathGameBootstrap.h"
#include "games/letter-tracing/Versions.h"
#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "games/letter-tracing/gameplay/PracticeGameplayController.h"
#include "games/letter-tracing/letters/FormMakers.h"
#include "games/letter-tracing/painter/PointerPainter.h"
#include "games/letter-tracing/painter/VoxlingMover.h"
#include "games/letter-tracing/world/HelpingHandTracer.h"
#include "games/letter-tracing/world/MaterialOffsetAnimator.h"
#include "games/letter-tracing/world/Touchables.h"

namespace Tracing = Ombrel::Keldra::Reading::Scrivenpath;
using namespace Tracing;

void RegisterLetterTracingTypes() {
  RegisterGamesCommonTypes();
  using Host::TypeRegistry;
  TypeRegistry::Add<ScrivenpathGameBootstrap, Ombrel::GameSdk::Metadata::ScrivenpathVersionProvider>();
  TypeRegistry::Add<Tracing::Scenes::GameEntryManager, Tracing::Scenes::GameEntrySettings, Tracing::Scenes::GameScene,
                    Tracing::Scenes::GameSceneData>();
  TypeRegistry::Add<Gameplay::PracticeGameplayController, Gameplay::BasicGameplaySettings>();
  TypeRegistry::Add<PaintCanvas, PointerPainter, VoxlingMover, TraceTracker, HelpingHandTracer, KeldraInteractable,
                    RaycastTarget, MaterialOffsetAnimator>();
  TypeRegistry::Add<LetterMaker, AnimalMaker, FormSettings, AnimalLook>();
}
