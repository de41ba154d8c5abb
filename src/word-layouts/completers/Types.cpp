/*
 * Registers the completers' rounds, workspaces, view and tile parts in the type registry, after
 * the types shared by all word layouts. A new concrete type that is to be found by name has to be
 * added here as well.
 */
#include "word-layouts/completers/Types.h"

#include "word-layouts/Types.h"
#include "word-layouts/completers/CompleterRoundControllers.h"
#include "word-layouts/completers/workspaces/WordCompleterCompoundWorkspaceController.h"
#include "word-layouts/completers/workspaces/WordCompleterWorkspaceController.h"
#include "word-layouts/completers/workspaces/WordCompleterWorkspaceView.h"

using namespace Host;
using namespace Ombrel::WordLayouts;
using namespace Widgets::WordCompleter;

void RegisterCompletersTypes() {
  RegisterWordLayoutsTypes();
  TypeRegistry::Add<WordCompleterRoundController, WordCompleterCompoundRoundController>();
  TypeRegistry::Add<WordCompleterWorkspaceController, WordCompleterCompoundWorkspaceController>();
  TypeRegistry::Add<WordCompleterWorkspaceView, WCTileAnchor, WCTileDropzone>();
}
