#include "choice-activities/multiple-choice/round/MultipleChoiceRoundController.h"

#include "choice-activities/multiple-choice/MultipleChoiceAudio.h"

namespace Ombrel::MultipleChoice {
using namespace Host;
using namespace Templates;

void MultipleChoiceRoundController::Describe(Description<MultipleChoiceRoundController>& d) {
  d.Bases<WorkspaceRoundController>().Field("_workspaceTransform", &MultipleChoiceRoundController::_workspaceTransform);
}

RoundRules MultipleChoiceRoundController::Rules() const {
  return {.Layer = CameraLayers::Activity3DPerspective,
          .Right = BlockedFromNowOn,
          .Wrong = BlockedFromNowOn,
          .AwaitsReset = true,
          .OnlookersJoinIn = true};
}

int MultipleChoiceRoundController::CalculateMaxRetries() const {
  if (_multipleChoiceWidgetController) return _multipleChoiceWidgetController->GetMaxRetries();
  return RuntimeData().MaxRetryCount;
}

Task<> MultipleChoiceRoundController::OnInit() {
  co_await AddWidgetsToTemplate(_workspaceTransform);
  _multipleChoiceWidgetController = _workspaceController.As<IMultipleChoiceWidgetController>();
  if (_multipleChoiceWidgetController)
    _multipleChoiceWidgetController->InteruptPromptVOEvent().Add(
        {this, &MultipleChoiceRoundController::InterruptPrompt});
  AddRaycaster();
}

Task<> MultipleChoiceRoundController::OnStartRound() {
  if (_multipleChoiceWidgetController) co_await Await(_multipleChoiceWidgetController->OnStartRound());
  co_await WorkspaceRoundController::OnStartRound();
}

Task<> MultipleChoiceRoundController::OnRetryRound() {
  BlockInput(true);
  co_await WorkspaceRoundController::OnRetryRound();
  PlayPromptVO().Forget();  // the child may answer meanwhile
  BlockInput(false);
}

Task<> MultipleChoiceRoundController::PlayRung(int count) {
  bool isLastTry = count >= CalculateMaxRetries();
  auto help = isLastTry ? FeedbackEvents::WrongThree : FeedbackEvents::ForWrongAnswer(count);

  Error error = co_await Feedback(help).Outcome();
  RoundToken().ThrowIfCancelled();
  if (_multipleChoiceWidgetController) _multipleChoiceWidgetController->ResetHighlightAnimations();
  if (error) error.Throw();
}

Task<> MultipleChoiceRoundController::ShowCorrectAnswer() {
  co_await Await(_workspaceController->ShowCorrectAnswer());
  co_await Wait(Rules().Pause);
}

Task<> MultipleChoiceRoundController::PlayPromptVO(CancelToken token, Duration preDelay) {
  if (RoundData().PromptAudio.empty()) co_return;
  co_await Wait(preDelay);

  CancelToken interruption = _promptInterruption;
  auto either = CancelSource::LinkedTo({token, interruption});
  Error error = co_await _voice->Say(RoundData().PromptAudio, RoundLine, either).Outcome();
  if (error && !interruption.IsCancelled()) error.Throw();
}

}  // namespace Ombrel::MultipleChoice
