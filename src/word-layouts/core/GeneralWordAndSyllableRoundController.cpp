/*
 * Runs a round around one workspace: it loads the widgets under its own object and, on a submit,
 * asks the workspace for the verdict.
 */
#include "word-layouts/core/GeneralWordAndSyllableRoundController.h"

namespace Ombrel::WordLayouts {
using namespace Host;
using namespace Templates;

void GeneralWordAndSyllableRoundController::Describe(Description<GeneralWordAndSyllableRoundController>& d) {
  d.Bases<WorkspaceRoundController>().Field("_workspaceTransform",
                                            &GeneralWordAndSyllableRoundController::_workspaceTransform);
}

RoundRules GeneralWordAndSyllableRoundController::Rules() const {
  return {.Layer = CameraLayers::Activity3DPerspective, .Pause = 0s, .AwaitsReset = true};
}

Task<> GeneralWordAndSyllableRoundController::OnInit() {
  co_await AddWidgetsToTemplate(_workspaceTransform);
  AddRaycaster();
}

Task<bool> GeneralWordAndSyllableRoundController::Judge() {
  PlaySubmissionSound().Forget();
  // Read before the block, so that the verdict is on the answer as submitted. Nothing here lifts
  // the block again.
  bool isCorrect = _workspaceController->IsCorrect();
  BlockInput(true);
  co_return isCorrect;
}

}  // namespace Ombrel::WordLayouts
