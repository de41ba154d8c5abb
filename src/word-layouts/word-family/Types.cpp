/*
 * Adds the word family round, its workspace and both of its views to the type registry, once the
 * shared types are in.
 */
#include "word-layouts/word-family/Types.h"

#include "word-layouts/Types.h"
#include "word-layouts/word-family/WordFamilyRoundController.h"
#include "word-layouts/word-family/WordFamilyWorkspaceController.h"

using namespace Host;
using namespace Ombrel::WordLayouts::Widgets::WordFamily;

void RegisterWordFamilyTypes() {
  RegisterWordLayoutsTypes();
  TypeRegistry::Add<WordFamilyRoundController, WordFamilyWorkspaceController>();
  TypeRegistry::Add<WordFamilyWorkspaceView, WordFamilyCATileTrayView>();
}
