#include "word-layouts/core/WordLayoutsRoundView.h"

#include "host/ui/RectTransform.h"

namespace Ombrel::WordLayouts {
using namespace Host;

void WordLayoutsRoundView::Describe(Description<WordLayoutsRoundView>& d) {
  d.Field("_promptTransform", &WordLayoutsRoundView::_promptTransform)
      .Field("_workspaceTransform", &WordLayoutsRoundView::_workspaceTransform)
      .Field("_hostTransform", &WordLayoutsRoundView::_hostTransform);
}

void WordLayoutsRoundView::ParentPrompt(Placed prompt) {
  if (!prompt) return;
  _parentedPromptController = prompt;
  ParentController(_promptTransform, prompt);
}

void WordLayoutsRoundView::ParentWorkspace(Placed workspace) {
  if (!workspace) return;
  _parentedWorkspaceController = workspace;
  ParentController(_workspaceTransform, workspace);
}

void WordLayoutsRoundView::ParentController(const Placed& parent, const Placed& object) {
  object->SetParent(parent);
  object->Get<RectTransform>()->FillParent();
  object->SetLocalPosition(Vector3(0));
  object->SetLocalRotation(NoRotation);
  object->SetLocalScale(Vector3(1));
}

void WordLayoutsRoundView::DestroyController(const Placed& object) {
  if (object) object->Destroy();
}

}  // namespace Ombrel::WordLayouts
