#include "word-layouts/picture-layouts/Types.h"

#include "word-layouts/Types.h"
#include "word-layouts/picture-layouts/WordAssociationWorkspaceController.h"
#include "word-layouts/picture-layouts/pretest/SelectAnswerPretestRoundController.h"
#include "word-layouts/picture-layouts/pretest/SelectAnswerPretestWorkspaceController.h"

using namespace Ombrel::Template::SelectAnswerPretest;
using Ombrel::WordLayouts::Widgets::WordAssociation::WordAssociationWorkspaceController;

void RegisterPictureLayoutsTypes() {
  RegisterWordLayoutsTypes();
  Host::TypeRegistry::Add<WordAssociationWorkspaceController>();
  Host::TypeRegistry::Add<SelectAnswerPretestWorkspaceController, SelectAnswerPretestRoundController>();
}
