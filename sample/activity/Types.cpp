/*
 * Registers the shell's types first, then adds the sample's own activity and picture card by type.
 */
#include "sample/activity/Types.h"

#include "host/types/TypeRegistry.h"
#include "sample/activity/PictureCard.h"
#include "sample/activity/PictureWordsActivity.h"
#include "shell/Types.h"

void RegisterSampleActivityTypes() {
  RegisterShellTypes();
  Host::TypeRegistry::Add<Sample::PictureWordsActivity, Sample::PictureCard>();
}
