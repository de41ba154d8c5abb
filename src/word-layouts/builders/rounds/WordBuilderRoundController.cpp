#include "word-layouts/builders/rounds/WordBuilderRoundController.h"

namespace Ombrel::WordLayouts::Builders {

using namespace Host;

Task<> WordBuilderRoundController::OnInit() {
  co_await BuilderRoundController::OnInit();
  _builderTemplatesWorkspaceController = &WorkspaceAs<IBuilderTemplatesWorkspaceController>();
}

Task<> WordBuilderRoundController::PlayPromptVO(CancelToken token, Duration preDelay) {
  if (_record.NarratorNormalRead.empty()) co_return;
  co_await WaitFor(Wait(preDelay), token);
  co_await _voice->Say(PromptKey, {}, token);
  co_await _voice->Say(_record.NarratorNormalRead, {}, token);
}

// Lets a tile that is still in flight land, which never takes as long as this.
Task<> WordBuilderRoundController::BeforeJudging() {
  return _builderTemplatesWorkspaceController->IsReadyToCheckAnswer() ? Task<>() : Wait(1s);
}

}  // namespace Ombrel::WordLayouts::Builders
