#include "word-layouts/letter-sound/Types.h"

#include "word-layouts/Types.h"
#include "word-layouts/letter-sound/DropZoneView.h"
#include "word-layouts/letter-sound/LetterSoundCorrespondenceRoundController.h"
#include "word-layouts/letter-sound/LetterSoundCorrespondenceWorkspaceController.h"

void RegisterLetterSoundTypes() {
  using namespace Ombrel::WordLayouts;
  using namespace Widgets::LetterSoundCorrespondence;
  using Host::TypeRegistry;

  RegisterWordLayoutsTypes();
  TypeRegistry::Add<LetterSoundCorrespondenceRoundController, LetterSoundCorrespondenceWorkspaceController>();
  TypeRegistry::Add<LetterSoundCorrespondenceWorkspaceView, ShuttleLayoutView, DropZoneView>();
}
