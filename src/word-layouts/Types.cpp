#include "word-layouts/Types.h"

#include "templates/Types.h"
#include "word-layouts/core/GeneralWordAndSyllableRoundController.h"
#include "word-layouts/core/WordLayoutsActivityController.h"
#include "word-layouts/core/WordLayoutsRoundController.h"
#include "word-layouts/core/WordLayoutsRoundView.h"
#include "word-layouts/core/tiles/ExtendedDropzone.h"
#include "word-layouts/core/tiles/TileAnchors.h"
#include "word-layouts/core/tiles/TileDropzone.h"
#include "word-layouts/core/views/ClickView.h"
#include "word-layouts/core/views/RefCarrier.h"

using namespace Host;
using namespace Ombrel::WordLayouts;

static void RegisterCoreTypes() {
  TypeRegistry::Add<WordLayoutsActivityController, WordLayoutsRoundView>();
  TypeRegistry::Add<WordLayoutsRoundController, GeneralWordAndSyllableRoundController>();
  TypeRegistry::Add<PhonemeTileAnchor, WordTileAnchor, TileDropzone, ExtendedDropzone>();
  TypeRegistry::Add<RefCarrier, CVTokenAnimaitonController, ClickView>();
}

void RegisterWordLayoutsTypes() {
  RegisterTemplatesTypes();
  RegisterCoreTypes();
}
