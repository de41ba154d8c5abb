/*
 * Adds the anchors, the box, the row of boxes and the controllers of this library to the host's
 * TypeRegistry, after the types of the word layouts library, so that one call covers both.
 */
#include "word-layouts/sound-boxes/Types.h"

#include "word-layouts/Types.h"
#include "word-layouts/sound-boxes/ElkoninRoundController.h"
#include "word-layouts/sound-boxes/workspaces/ElkoninVariants.h"

void RegisterSoundBoxesTypes() {
  using namespace Ombrel::WordLayouts;
  using Host::TypeRegistry;

  RegisterWordLayoutsTypes();
  TypeRegistry::Add<TextVoxlingAnchor, ElkoninVoxlingAnchor, ElkoninDropZone, ElkoninStagingAreaView>();
  TypeRegistry::Add<ElkoninSubstitutionWorkspaceController, ElkoninSubstitution3WordWorkspaceController>();
  TypeRegistry::Add<ElkoninBlendingSegmentingWorkspaceController, ElkoninDeletionWorkspaceController>();
  TypeRegistry::Add<ElkoninRoundController>();
}
