/*
 * Fills a scene's dependency container with the services that a template activity runs on, partly
 * through direct bindings and partly by calling the installers of other modules. The smaller group
 * has an entry point of its own, and the full installer runs it as one of its steps. These
 * functions only register things and resolve nothing themselves. `GameSetupData` is not bound
 * here, so whoever calls the full installer has to add it, as the reading bootstrap does.
 */
#include "templates/activity/GameLogicInstaller.h"

#include "app/activity-events/ActivityEvents.h"
#include "app/asset-loader/SceneObjectFactory.h"
#include "app/cameras/TemplateCameraUtilitiesInstaller.h"
#include "presentation/characters/AnimatedCharactersInstaller.h"
#include "presentation/sequences/AnimationSequencingInstaller.h"
#include "presentation/timeline/rehydration/TimelineObjectTemplateRehydrator.h"
#include "reading-kit/drag-and-drop/DragAndDropInstaller.h"
#include "reading-kit/manipulatives/ManipulativeInputColliderEventSystemInstaller.h"
#include "templates/activity/BeginTransitionOutEvent.h"
#include "templates/audio/TemplatesAudioService.h"
#include "templates/feedback/TemplateFeedbackServicesInstaller.h"
#include "templates/hierarchy/BaseTemplateObjectsProvider.h"
#include "templates/input/InputBlockEvents.h"
#include "templates/props/ReactiveGamePropService.h"
#include "templates/settings/TemplatesRuntimeDataServicesInstaller.h"
#include "templates/tracker/RoundTrackerService.h"
#include "templates/transitions/ActivityTransitionService.h"

namespace Ombrel::Templates {
using namespace Host;

void TemplatesCommonServicesInstaller::InstallBindings(Container& container) {
  AnimationSequencing::Installers::AnimationSequencingInstaller::InstallBindings(container);
  container.Bind<ActivityTransitionService>().AtStart();
  // `ITemplatesAudioService` is an alias of this class, so this one binding also serves those who
  // ask for it by that name, such as `RoundVoice`.
  container.Bind<TemplatesAudioService>().AtStart();
  container.Bind<TimelineImporter::Services::TimelineObjectTemplateRehydrator>().AtStart();
}

void GameLogicInstaller::InstallBindings(Container& container) {
  container.Bind<ActivityFramework::ActivityEvents>().AtStart();
  EventsFramework::BindEvents<BeginTransitionOutEvent>(container);
  CameraUtilities::API::Installers::TemplateCameraUtilitiesInstaller::InstallBindings(container);
  AnimatedCharacters::Installers::AnimatedCharactersInstaller::InstallBindings(container);
  // Brings in the transition, audio and rehydrator bindings, so they are not repeated below, and a
  // caller of this installer need not run the common one as well.
  TemplatesCommonServicesInstaller::InstallBindings(container);
  TemplateCharactersServicesInstaller::InstallBindings(container);
  TemplatesRuntimeDataServicesInstaller::InstallBindings(container);
  TemplateFeedbackServicesInstaller::InstallBindings(container);
  Reading::DragAndDrop::DragAndDropInstaller::InstallBindings(container);
  Reading::Manipulatives::ManipulativeInputColliderEventSystemInstaller().InstallBindings(container);
  container.Bind<BaseTemplateObjectsProvider>().AtStart();
  container.Bind<RoundTrackerService>().AtStart();
  // `ObjectTemplateFactory` has this injected and uses it for each copy of a template that it puts
  // into the scene.
  container.Bind<AddressableLoadingFramework::Factories::SceneObjectFactory>().AtStart();
  InputBlockEventsInstaller::InstallBindings(container);
}

}  // namespace Ombrel::Templates
