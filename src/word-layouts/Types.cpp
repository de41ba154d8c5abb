#include "word-layouts/Types.h"

#include "templates/Types.h"
#include "word-layouts/core/GeneralWordAndSyllableRoundController.h"
#include "word-layouts/core/WordLayoutsActivityController.h"
#include "word-layouts/core/WordLayoutsRoundController.h"
#include "word-layouts/core/WordLayoutsRoundView.h"

using namespace Host;
using namespace Ombrel::WordLayouts;

static void RegisterCoreTypes() {
  TypeRegistry::Add<WordLayoutsActivityController, WordLayoutsRoundView>();
  TypeRegistry::Add<WordLayoutsRoundController, GeneralWordAndSyllableRoundController>();
}

void RegisterWordLayoutsTypes() {
  RegisterTemplatesTypes();
  RegisterCoreTypes();
}
