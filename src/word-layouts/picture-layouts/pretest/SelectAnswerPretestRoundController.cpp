#include "word-layouts/picture-layouts/pretest/SelectAnswerPretestRoundController.h"

#include "word-layouts/core/WordLayoutsRoundController.h"
#include "word-layouts/core/WordLayoutsRoundView.h"

namespace Ombrel::Template::SelectAnswerPretest {
using namespace Host;
using namespace Templates;

// Cheers and wondering looks would tell the child whether the answer was right.
RoundRules SelectAnswerPretestRoundController::Rules() const {
  auto rules = WordLayouts::WordLayoutsRoundController::UsualRules;
  rules.OnlookersJoinIn = false;
  return rules;
}

Task<> SelectAnswerPretestRoundController::OnInit() {
  SetCanvasCamera();
  co_await LoadToy();
  co_await AddWidgetsToTemplate(Owner().Get<WordLayouts::WordLayoutsRoundView>()->Owner());
  co_await NextFrame(RoundToken());
}

Task<bool> SelectAnswerPretestRoundController::Judge() {
  PlaySubmissionSound().Forget();
  return WorkspaceRoundController::Judge();
}

// The replay button goes after a right answer, so it must not stay after a wrong one.
Task<> SelectAnswerPretestRoundController::GiveUp() {
  if (_globalReplayButtonView) _globalReplayButtonView->ToggleVisibility(false);
  return WorkspaceRoundController::GiveUp();
}

}  // namespace Ombrel::Template::SelectAnswerPretest
