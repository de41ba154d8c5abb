#include "word-layouts/sorting/SortingRoundController.h"

#include "word-layouts/core/WordLayoutsRoundView.h"
#include "word-layouts/sorting/workspaces/ISortingWorkspace.h"

namespace Ombrel::WordLayouts::RoundControllers {

using namespace Host;
using namespace Templates;
using Widgets::Sorting::Interfaces::ISortingWorkspace;

RoundRules SortingRoundController::Rules() const {
  return {.Layer = CameraLayers::Activity3DPerspective,
          .Right = BlockedFromNowOn,
          .Wrong = BlockedMeanwhile,
          .Ladder = BlockedFromNowOn,
          .OnlookersJoinIn = true};
}

Task<> SortingRoundController::OnInit() {
  SetCanvasCamera();
  co_await LoadToy();
  co_await AddWidgetsToTemplate(Owner().Get<WordLayoutsRoundView>()->Owner());
  co_await NextFrame(RoundToken());
}

// The round opens also if its prompt is cut short.
Task<> SortingRoundController::OnStartRound() {
  DisableSubmit();
  CancelToken prompt = _openingPrompt.Renew();
  Error error = co_await PlayPromptVO(prompt, {}).Outcome();
  if (error && !prompt.IsCancelled()) error.Throw();
}

Task<> SortingRoundController::PlayPromptVO(CancelToken token, Duration preDelay) {
  if (RoundData().PromptAudio.empty()) co_return;
  co_await SayPromptAudio({}, token, preDelay);
  co_await WorkspaceAs<ISortingWorkspace>().PlayDropzoneLabels(1s, token);
}

Task<> SortingRoundController::GlobalReplayAction() {
  _openingPrompt.Cancel();
  return WorkspaceRoundController::GlobalReplayAction();
}

Task<bool> SortingRoundController::Judge() {
  _openingPrompt.Cancel();
  PlaySubmissionSound().Forget();
  return WorkspaceRoundController::Judge();
}

Task<> SortingRoundController::OnCorrectAnswer() {
  _voice->Start("SFXCorrectSubmit", SoundEffect).Forget();
  return WorkspaceRoundController::OnCorrectAnswer();
}

Task<> SortingRoundController::OnWrongAnswer() {
  _voice->Start("SFXIncorrectSubmit", SoundEffect).Forget();
  return WorkspaceRoundController::OnWrongAnswer();
}

}  // namespace Ombrel::WordLayouts::RoundControllers
