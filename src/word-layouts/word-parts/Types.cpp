#include "word-layouts/word-parts/Types.h"

#include "word-layouts/Types.h"
#include "word-layouts/word-parts/FlatRoundControllers.h"
#include "word-layouts/word-parts/breaker/WordBreakerWorkspaceController.h"
#include "word-layouts/word-parts/labeler/WordLabelerWorkspaceController.h"
#include "word-layouts/word-parts/splitter/WordSplitterWorkspaceController.h"

using namespace Host;
using namespace Ombrel::WordLayouts;
using namespace RoundControllers::WordLabeler;
using namespace Widgets::WordBreaker;
using namespace Widgets::WordLabeler;
using namespace Widgets::WordSplitter;

void RegisterWordPartsTypes() {
  RegisterWordLayoutsTypes();
  TypeRegistry::Add<WordLabelerRoundController, WordLayout2DRoundController>();
  TypeRegistry::Add<WordLabelerWorkspaceController, WordLabelerWorkspaceView, LabelerTileAnchor, CVToken>();
  TypeRegistry::Add<WordBreakerWorkspaceController, BreakableWord, BreakBursts>();
  TypeRegistry::Add<WordSplitterWorkspaceController, WordSplitterWorkspaceView>();
}
