#include "word-layouts/sorting/Types.h"

#include "word-layouts/Types.h"
#include "word-layouts/sorting/SortingRoundController.h"
#include "word-layouts/sorting/workspaces/SortingVariants.h"

using namespace Host;
using namespace Ombrel::WordLayouts;
using namespace Widgets::Sorting;

void RegisterSortingTypes() {
  RegisterWordLayoutsTypes();
  TypeRegistry::Add<RoundControllers::SortingRoundController>();
  TypeRegistry::Add<SortingWordFamiliesWorkspaceController, SortingLetterPatternsWorkspaceController>();
  TypeRegistry::Add<SortingLongShortVowelsWorkspaceController, SortingSyllablePatternsWorkspaceController>();
}
