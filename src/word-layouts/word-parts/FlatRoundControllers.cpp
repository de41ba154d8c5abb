#include "word-layouts/word-parts/FlatRoundControllers.h"

#include "word-layouts/core/WordLayoutsRoundView.h"

namespace Ombrel::WordLayouts::RoundControllers::WordLabeler {
using namespace Host;
using namespace Templates;

Task<> FlatRoundController::OnInit() {
  SetCanvasCamera();
  co_await AddWidgetsToTemplate(Owner().Get<WordLayoutsRoundView>()->Owner());
  co_await LoadToy();
}

// An answer may be complete from the start, and then no change of it would ever bring the submit button.
Task<> FlatRoundController::OnStartRound() {
  co_await WorkspaceRoundController::OnStartRound();
  if (IsRoundRunning()) OnInputChanged(_workspaceController, InputChangeEventArgs::Empty);
}

Task<bool> FlatRoundController::Judge() {
  PlaySubmissionSound().Forget();
  bool isCorrect = _workspaceController->IsCorrect();
  DisableSubmit();
  co_return isCorrect;
}

RoundRules WordLabelerRoundController::Rules() const {
  return {.Layer = CameraLayers::Activity2DOrthographic,
          .Right = BlockedFromNowOn,
          .Wrong = BlockedMeanwhile,
          .Ladder = BlockedFromNowOn};
}

RoundRules WordLayout2DRoundController::Rules() const { return {.Layer = CameraLayers::Activity2DOrthographic}; }

Task<bool> WordLayout2DRoundController::Judge() {
  BlockInput(true);
  bool isCorrect = co_await FlatRoundController::Judge();
  Log::Info("{0}", RuntimeData().RetryCount);  // the misses before this answer
  co_return isCorrect;
}

}  // namespace Ombrel::WordLayouts::RoundControllers::WordLabeler
