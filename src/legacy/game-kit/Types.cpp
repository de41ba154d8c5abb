/*
 * Hands the classes of the legacy game kit to the type registry. RegisterLegacyGameKitTypes is the
 * way in: it has the two kits beneath register first, then calls the four static functions here,
 * one for each group of features, and adds the remaining classes itself. The classes are passed as
 * template arguments, which is why their headers are included above. A new class needs both its
 * header and a place in one of the lists.
 */
#include "legacy/game-kit/Types.h"

#include "legacy/game-kit/animation/RandomWeightedBehaviours.h"
#include "legacy/game-kit/cameras/CameraCoordinator.h"
#include "legacy/game-kit/cameras/ObjectFocusController.h"
#include "legacy/game-kit/characters/SetupInfos.h"
#include "legacy/game-kit/custom-events/EventOperations.h"
#include "legacy/game-kit/custom-events/ObjectOperations.h"
#include "legacy/game-kit/floor-lights/DiscoTileGroup.h"
#include "legacy/game-kit/gameplay/GameplayController.h"
#include "legacy/game-kit/helping-hand/HelpingHandAnimationManager.h"
#include "legacy/game-kit/helping-hand/HelpingHandFit.h"
#include "legacy/game-kit/helping-hand/HelpingHandRenderingSetup.h"
#include "legacy/game-kit/helping-hand/HelpingHandShadow.h"
#include "legacy/game-kit/idle-animation/AnimatorStateMachine.h"
#include "legacy/game-kit/idle-animation/RandomAnimBehaviorData.h"
#include "legacy/game-kit/screen-shape/AspectRatioHandlers.h"
#include "legacy/game-kit/session/ReadingGameBootstrap.h"
#include "legacy/game-kit/session/ReadingScene.h"
#include "legacy/game-kit/tiles/TileFace.h"
#include "legacy/game-kit/timeline-events/EventListener.h"
#include "legacy/game-kit/timeline-events/EventTriggerTrack.h"
#include "legacy/game-kit/timeline-events/HelpingHandTrack.h"
#include "legacy/game-kit/timelines/SceneObjectTrack.h"
#include "legacy/game-kit/timelines/TimelineTester.h"
#include "legacy/game-kit/timelines/TransformTrack.h"
#include "legacy/game-kit/touch/InteractableDropzone.h"
#include "legacy/sdk/Types.h"
#include "reading-kit/Types.h"

using namespace Ombrel;
using namespace Ombrel::Keldra::Reading;
using Host::TypeRegistry;

// The namespace is opened inside the function, so its names stay out of the other groups.
static void RegisterCustomEvents() {
  using namespace CustomEventSystem;
  TypeRegistry::Add<GameCustomEventAsset, GameCustomEventAssetTimed, GameCustomEventAssetReference>();
  TypeRegistry::Add<GCEOAnim, GCEODestroy, GCEOInstantiate, GCEOIsActive, GCEOIsActiveSwitch, GCEOParticle,
                    GCEOReparent, GCEOTransform, GCEORandomize, GCEOTimed, GCEOEngineEvent, GCEOTesting>();
}

// Two timeline namespaces are opened at once. A class name that both of them declared would be
// ambiguous here and would have to be qualified.
static void RegisterTimelines() {
  using namespace Keldra::Timeline;
  using namespace Keldra::Reading::Timeline;
  TypeRegistry::Add<TimelineMap, TimelineSetupData, TimelineSetupLookupTable, Editor::TimelineTester,
                    Editor::TimelineTesterDecoder>();
  TypeRegistry::Add<TransformTrack, TransformBlendClip, TransformMatchClip, TransformControlClip, SetParentClip,
                    SceneObjectTrack, SceneObjectControlClip, TemplateTrack, TemplateClip, EngineEventTrack,
                    EngineEventClip>();
  TypeRegistry::Add<EventTriggerTrack, EventTriggerClip, TimelineEventTriggerTrack, TimelineEventTriggerAsset,
                    HelpingHandTrack, HelpingHandControlClip, HelpingHandTapClip, EventListener>();
}

static void RegisterStagecraft() {
  // The short qualifiers such as Disco work because the namespaces around them are opened at the
  // top of the file.
  TypeRegistry::Add<Disco::DiscoTileController, Disco::DiscoParticleController, Disco::DiscoTileGroupController,
                    Disco::DiscoTileGroupStyle, Disco::DiscoTileStyleGuide>();
  TypeRegistry::Add<AspectRatio::AspectRatioHandler, AspectRatio::FromMath::CanvasAspectRatioHandler,
                    AspectRatio::FromMath::SafeZoneAspectRatioHandler>();
  TypeRegistry::Add<CameraTools::CameraCoordinator, CameraTools::ObjectFocusController,
                    CameraTools::FadeOut_Behaviour>();
}

static void RegisterCharacters() {
  // This is the one call in the file that defines something other than types. Whoever moves or
  // splits this function has to take the layers along.
  Host::Layer::Define({"GeneralUserLayer1", "GeneralUserLayer2"});  // pieces at rest, and those held in front
  TypeRegistry::Add<TileSetupInfo, VoxlingSetupInfo, CharacterSetupInfo, ShadowSetupInfo, WalkStyle, Tiles::TileFace>();
  TypeRegistry::Add<MaterialDictionary, SpriteDictionary, AnimalLettersContainer, AnimalMeshContainer,
                    AnimalSpritesContainer>();
  // Both classes set their registered name in Describe, and it contains "Shared.V1", which the C++
  // namespace lacks. Animator data refers to them by that name, so renaming the namespace doesn't
  // affect the data, but changing the string does.
  TypeRegistry::Add<Keldra::Reading::Animations::RandomWeightedIntegerBehaviour,
                    Keldra::Reading::Animations::RandomWeightedTriggerBehaviour>();
}

void RegisterLegacyGameKitTypes() {
  // The SDK and reading kit types come before everything else, because the classes below build on
  // them. Keep these two calls at the top.
  RegisterLegacySdkTypes();
  RegisterReadingKitTypes();
  RegisterCustomEvents();
  RegisterTimelines();
  RegisterStagecraft();
  RegisterCharacters();

  // What follows belongs to none of the groups above. How the classes are spread over several Add
  // calls only follows their subject.
  TypeRegistry::Add<ReadingGameBootstrap, GameSession::ReadingScene, GameSession::ReadingSceneData,
                    IGameplaySettings>();
  TypeRegistry::Add<InteractableDropzone, AnimatorStateMachine, RandomAnimBehaviorData>();
  TypeRegistry::Add<HelpingHand::HelpingHandAnimationManager, HelpingHand::HelpingHandShadow,
                    HelpingHand::HelpingHandRenderingSetup, HelpingHand::HelpingHandFit>();
}
