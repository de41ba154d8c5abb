/*
 * Enters the templates' component types in the host's type registry, together with those of the
 * reading kit that they build on. A new component of the templates is added to one of these lists.
 */
#include "templates/Types.h"

#include "reading-kit/Types.h"
#include "templates/activity/DefaultActivityController.h"
#include "templates/activity/TemplateGameManager.h"
#include "templates/activity/TemplatesReadingBootstrapInstaller.h"
#include "templates/feedback/LearningBubbleOverlay.h"
#include "templates/feedback/Onlookers.h"
#include "templates/hierarchy/DefaultGameHierarchyInitializer.h"
#include "templates/input/InputBlockListeners.h"
#include "templates/props/AudioSMBehaviour.h"
#include "templates/props/QuibbetHostReactiveGameProp.h"
#include "templates/tracker/RoundTrackerView.h"
#include "templates/video/ReadingVideoPlayerRoundController.h"
#include "templates/wrap-up/WrapUpScreenManager.h"

using namespace Host;
using namespace Ombrel::Templates;

void RegisterTemplatesTypes() {
  // The reading kit is registered from here, so a caller gets both sets with one call.
  RegisterReadingKitTypes();
  TypeRegistry::Add<TemplateGameManager, TemplatesReadingBootstrapInstaller, DefaultActivityController>();
  TypeRegistry::Add<DefaultGameHierarchyInitializer, RoundTrackerView, ButtonView>();
  TypeRegistry::Add<GameBlockEventListener, UIBlockEventListener>();
  TypeRegistry::Add<LearningBubbleOverlay, Onlookers, QuibbetHostReactiveGameProp, AudioSMBehaviour>();
  TypeRegistry::Add<ReadingVideoPlayerRoundController, FullScreenVideoPlayerWidgetController>();
  // Names are looked up through `Ombrel::Templates`, so this `WrapUpScreenController` isn't the
  // shell's type of the same name.
  TypeRegistry::Add<WrapUpScreenManager, WrapUpScreenController>();
}
