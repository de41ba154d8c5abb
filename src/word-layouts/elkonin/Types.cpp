#include "word-layouts/elkonin/Types.h"

#include "word-layouts/Types.h"
#include "word-layouts/elkonin/ElkoninRoundController.h"
#include "word-layouts/elkonin/workspaces/ElkoninVariants.h"

void RegisterElkoninTypes() {
  using namespace Ombrel::WordLayouts;
  using Host::TypeRegistry;

  RegisterWordLayoutsTypes();
  TypeRegistry::Add<TextVoxlingAnchor, ElkoninVoxlingAnchor, ElkoninDropZone, ElkoninStagingAreaView>();
  TypeRegistry::Add<ElkoninSubstitutionWorkspaceController, ElkoninSubstitution3WordWorkspaceController>();
  TypeRegistry::Add<ElkoninBlendingSegmentingWorkspaceController, ElkoninDeletionWorkspaceController>();
  TypeRegistry::Add<ElkoninRoundController>();
}
