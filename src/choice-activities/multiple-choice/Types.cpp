/*
 * Adds the classes of multiple choice to the type registry: the round controller, the layout
 * manager, the option, and the controllers of the different workspaces. A new workspace class has
 * to be added to the list here to be registered with the others.
 */
#include "choice-activities/multiple-choice/Types.h"

#include "choice-activities/multiple-choice/round/MultipleChoiceRoundController.h"
#include "choice-activities/multiple-choice/text-select/MultipleChoiceTextSelectWorkspaceController.h"
#include "choice-activities/multiple-choice/widgets/HeardPromptWidgets.h"
#include "choice-activities/multiple-choice/widgets/MultipleChoiceArtTextWidgetController.h"
#include "choice-activities/multiple-choice/widgets/TextPromptWidgets.h"
#include "templates/Types.h"

using namespace Host;
using namespace Ombrel::MultipleChoice;

void RegisterMultipleChoiceTypes() {
  // Registers the framework's types as well, so a caller needs this one call for both sets.
  RegisterTemplatesTypes();
  TypeRegistry::Add<MultipleChoiceRoundController, MultipleChoiceWidgetLayoutManager,
                    MultipleChoiceInteractiveOption>();
  TypeRegistry::Add<MultipleChoiceArtTextWidgetController, MultipleChoiceTextArtWidgetController,
                    MultipleChoiceTextTextWidgetController, MultipleChoiceNoVisualWidgetController,
                    MultipleChoiceNoVisualRoombaWidgetController, MultipleChoiceTextSelectWorkspaceController>();
}
