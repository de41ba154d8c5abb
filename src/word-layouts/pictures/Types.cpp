#include "word-layouts/pictures/Types.h"

#include "word-layouts/Types.h"
#include "word-layouts/pictures/WordAssociationWorkspaceController.h"
#include "word-layouts/pictures/pretest/SelectAnswerPretestRoundController.h"
#include "word-layouts/pictures/pretest/SelectAnswerPretestWorkspaceController.h"

using namespace Ombrel::Template::SelectAnswerPretest;
using Ombrel::WordLayouts::Widgets::WordAssociation::WordAssociationWorkspaceController;

void RegisterPictureLayoutsTypes() {
  RegisterWordLayoutsTypes();
  Host::TypeRegistry::Add<WordAssociationWorkspaceController>();
  Host::TypeRegistry::Add<SelectAnswerPretestWorkspaceController, SelectAnswerPretestRoundController>();
}
