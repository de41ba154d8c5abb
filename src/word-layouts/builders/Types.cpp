#include "word-layouts/builders/Types.h"

#include "word-layouts/Types.h"
#include "word-layouts/builders/rounds/SentenceBuilderRoundController.h"
#include "word-layouts/builders/rounds/WordBuilderRoundController.h"
#include "word-layouts/builders/workspaces/SentenceBuilderWorkspaceController.h"
#include "word-layouts/builders/workspaces/SilentEWordBuilderWorkspaceController.h"
#include "word-layouts/builders/workspaces/WordBuilderWorkspaceController.h"

using namespace Host;
using namespace Ombrel::WordLayouts::Builders;

void RegisterBuildersTypes() {
  RegisterWordLayoutsTypes();
  TypeRegistry::Add<WordBuilderRoundController, SentenceBuilderRoundController>();
  TypeRegistry::Add<WordTileSequencer, SplitTileSequencer, SentenceTileSequencer>();
  TypeRegistry::Add<WordBuilderWorkspaceController, SilentEWordBuilderWorkspaceController>();
  TypeRegistry::Add<SentenceBuilderWorkspaceController>();
}
