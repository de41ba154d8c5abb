#include "word-layouts/core/WordLayoutsRoundController.h"

#include "word-layouts/core/WordLayoutsRoundView.h"

namespace Ombrel::WordLayouts {
using namespace Host;
using namespace Templates;

Task<> WordLayoutsRoundController::OnInit() {
  SetCanvasCamera();
  co_await LoadToy();
  co_await AddWidgetsToTemplate(Owner().Get<WordLayoutsRoundView>()->Owner());
  co_await NextFrame(RoundToken());
}

Task<bool> WordLayoutsRoundController::Judge() {
  Log::Info("{0}", RuntimeData().RetryCount);  // the misses before this answer
  co_return _workspaceController->IsCorrect();
}

Task<> WordLayoutsRoundController::PlayPromptVO(CancelToken token, Duration preDelay) {
  return SayPromptAudio({.MultiPlay = MultiPlayHandlingType::IgnoreMultiple}, token, preDelay);
}

}  // namespace Ombrel::WordLayouts
