/*
 * Hands the presentation's classes to the type registry, with one function for each area.
 * RegisterPresentationTypes is the only way in, as the others are static, and it lets the app
 * register its own types before any of these. Each function opens the namespaces of its area in
 * its own body, so short names of one area can't clash with those of another.
 */
#include "presentation/Types.h"

#include "app/Types.h"
#include "presentation/characters/CharacterAnimatorDirector.h"
#include "presentation/characters/CharacterIdleBreakController.h"
#include "presentation/characters/CharacterTimelineDirector.h"
#include "presentation/characters/StandardCharacterResolver.h"
#include "presentation/characters/ThemedCharacterResolver.h"
#include "presentation/characters/behaviours/MessageBehaviours.h"
#include "presentation/characters/behaviours/RandomBehaviours.h"
#include "presentation/characters/behaviours/SetParameterBehaviours.h"
#include "presentation/sequences/BlankAnimationSequence.h"
#include "presentation/sequences/SequenceSignals.h"
#include "presentation/sequences/TimelineAnimationSequence.h"
#include "presentation/themes/ColorsContainer.h"
#include "presentation/themes/StandardThemedLoadingScreen.h"
#include "presentation/themes/ThemeLoader.h"
#include "presentation/themes/toy-vehicle/PerimeterCars.h"
#include "presentation/themes/toy-vehicle/ZoomcartDirector.h"
#include "presentation/timeline/AnimatorTrack.h"
#include "presentation/timeline/AudioSourceTrack.h"
#include "presentation/timeline/OnCompleteSignalHandler.h"
#include "presentation/timeline/ParticleControlTrack.h"
#include "presentation/timeline/PauseReplaySignalHandler.h"
#include "presentation/timeline/SetParentTransformTrack.h"
#include "presentation/timeline/SignalEmitters.h"

static void RegisterThemeTypes() {
  using namespace Ombrel::ThemeService;
  using Host::TypeRegistry;
  TypeRegistry::Add<Loaders::ThemeLoader, Loaders::AwakeThemeLoader, Containers::ColorsContainer>();
  // The loading screen belongs to another namespace than the theme's loaders and containers, so it
  // is written in full: the one opened above wouldn't find it.
  TypeRegistry::Add<Ombrel::Template::PlaceAnswer::StandardThemedLoadingScreen>();
}

// Two namespaces are open at once here. A name that stood in both would be ambiguous and fail to
// compile, rather than register the wrong type.
static void RegisterTimelineTypes() {
  using namespace Ombrel::TimelineSignals;
  using namespace Ombrel::TimelineTracks;
  using Host::TypeRegistry;
  TypeRegistry::Add<OnCompleteSignalHandler, PauseReplaySignalHandler>();
  TypeRegistry::Add<OnCompleteSignalEmitter, PausePointSignalEmitter, ReplayPointSignalEmitter>();
  TypeRegistry::Add<AnimatorTrack, AnimatorControlClip, AnimatorTransitionClip>();
  TypeRegistry::Add<AudioSourceTrack, AudioSourceControlClip, AudioSourceRandomClip, AudioSourceSequenceClip>();
  TypeRegistry::Add<ParticleControlTrack, ParticleControlAsset>();
  TypeRegistry::Add<SetParentTransformTrack, SetParentTransformClip>();
}

static void RegisterSequenceTypes() {
  using namespace Ombrel::AnimationSequencing;
  using namespace Ombrel::AnimationSequencing::Components;
  using Host::TypeRegistry;
  // The emitter is in the nested namespace `Markers`, which isn't opened, hence its longer name.
  TypeRegistry::Add<TimelineAnimationSequence, BlankAnimationSequence, Markers::BeginAnimationSignalEmitter>();
  TypeRegistry::Add<BeginAnimationSignalHandler, AnimationLinkSignalHandler, LoadNextScreenSignalHandler>();
}

// The base classes aren't listed. BaseCharacterDirector, for one, is abstract, and
// CharacterAnimatorDirector names it through `Bases` in its own description.
static void RegisterCharacterTypes() {
  using namespace Ombrel::AnimatedCharacters;
  using Host::TypeRegistry;
  TypeRegistry::Add<Resolvers::StandardCharacterResolver, Resolvers::ThemedCharacterResolver>();
  TypeRegistry::Add<Directors::CharacterAnimatorDirector, Directors::CharacterTimelineDirector>();
  // AnimatorStateProcessor is a state behaviour too, but it stands here and not in
  // RegisterBehaviourTypes, as it serves CharacterAnimatorDirector.
  TypeRegistry::Add<AnimatorSupport::AnimatorStateProcessor, AnimatorSupport::CharacterIdleBreakController>();
}

// A class added to one of the three headers in characters/behaviours needs an entry here as well.
static void RegisterBehaviourTypes() {
  using namespace Ombrel::KeldraAnimationBehaviours;
  using Host::TypeRegistry;
  TypeRegistry::Add<SetBoolBehaviour, SetIntBehaviour, SetTriggerBehaviour>();
  TypeRegistry::Add<SendMessageBehaviour, SendMessageFloatBehaviour, EngineEventBehaviour>();
  TypeRegistry::Add<AnimatorSpeedBehaviour, RandomPlayPositionBehaviour, SyncAnimatorsBehaviour>();
  TypeRegistry::Add<RandomWeightedIntegersBehaviour, RandomWeightedTriggersBehaviour>();
}

static void RegisterToyVehicleTypes() {
  using namespace Ombrel::ReadingZoomcartTheme;
  // Dropper, ScoreBoard and ScoreLight have no include of their own name above, so they come in
  // through another header; mind that when tidying the includes.
  Host::TypeRegistry::Add<ZoomcartDirector, Dropper, ScoreBoard, ScoreLight, PerimeterCars>();
}

// A new group must be called from here, since nothing outside can reach the static functions.
void RegisterPresentationTypes() {
  RegisterAppTypes();
  RegisterThemeTypes();
  RegisterTimelineTypes();
  RegisterSequenceTypes();
  RegisterCharacterTypes();
  RegisterBehaviourTypes();
  RegisterToyVehicleTypes();
}
