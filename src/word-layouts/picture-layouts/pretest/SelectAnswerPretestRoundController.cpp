#include "word-layouts/picture-layouts/pretest/SelectAnswerPretestRoundController.h"

#include "word-layouts/core/WordLayoutsRoundController.h"
#include "word-layouts/core/WordLayoutsRoundView.h"

namespace Ombrel::Template::SelectAnswerPretest {
using namespace Host;
using namespace Templates;
using Self = SelectAnswerPretestRoundController;

// Nobody gives away what the answer was worth.
RoundRules Self::Rules() const {
  auto rules = WordLayouts::WordLayoutsRoundController::UsualRules;
  rules.OnlookersJoinIn = false;
  return rules;
}

Task<> Self::OnInit() {
  SetCanvasCamera();
  co_await LoadToy();
  co_await AddWidgetsToTemplate(Owner().Get<WordLayouts::WordLayoutsRoundView>()->Owner());
  co_await NextFrame(RoundToken());
}

Task<bool> Self::Judge() {
  PlaySubmissionSound().Forget();
  return WorkspaceRoundController::Judge();
}

// The replay button goes after a right answer, so it must not stay after a wrong one.
Task<> Self::GiveUp() {
  if (GlobalReplayButtonView) GlobalReplayButtonView->ToggleVisibility(false);
  return WorkspaceRoundController::GiveUp();
}

}  // namespace Ombrel::Template::SelectAnswerPretest
