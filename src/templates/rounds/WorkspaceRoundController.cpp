#include "templates/rounds/WorkspaceRoundController.h"

#include "host/ui/Canvas.h"
#include "templates/feedback/Onlookers.h"

namespace Ombrel::Templates {
using namespace Host;

void WorkspaceRoundController::Describe(Description<WorkspaceRoundController>& d) {
  d.Bases<RoundController>().Requires<Onlookers>().Field("_mainResolverComponent",
                                                         &WorkspaceRoundController::_mainResolverComponent);
}

// Setting up and taking down

void WorkspaceRoundController::SetCanvasCamera() {
  Owner().Get<Canvas>()->SetWorldCamera(_cameraUtilitiesProvider->GetStackOverlayCameraForCameraLayer(Rules().Layer));
}

Task<> WorkspaceRoundController::AddWidgetsToTemplate(Ref<SceneObject> parent) {
  auto widget = co_await WaitFor(WidgetService().CreateWidgetForLayoutType(WorkSpaceWidgetName, parent), RoundToken());
  _workspaceController = widget.As<IWorkspaceController>();
  if (!_workspaceController) throw InvalidCastException("Failed to Create Workspace");

  BlockInput(true);  // the workspace was not there to hear it before
  DisableSubmit();
  _workspaceController->InputChange().Add({this, &WorkspaceRoundController::OnInputChanged});
}

Task<> WorkspaceRoundController::LoadToy() {
  if (!_mainResolverComponent) co_return;
  co_await Await(_mainResolverComponent->LoadAsset());
  _toyRoot = _mainResolverComponent->Owner();
  _toyDirector = _mainResolverComponent->Character();
  std::exchange(_mainResolverComponent, nullptr)->DestroyNow();
}

void WorkspaceRoundController::AddRaycaster() {
  _cameraUtilitiesProvider->AddPhysicsRaycasterToCameraByLayer(Rules().Layer, PhysicsRaycasterType::Raycaster3D);
  _hasRaycaster = true;
}

Task<> WorkspaceRoundController::OnStartRound() {
  DisableSubmit();
  co_await PlayPromptVO();
}

Task<> WorkspaceRoundController::OnRetryRound() {
  Task<> reset = _workspaceController->OnReset();
  if (Rules().AwaitsReset) co_await Survive([reset] { return reset; });
  DisableSubmit();
}

Task<> WorkspaceRoundController::OnEndRound() {
  DisableSubmit();
  co_return;
}

Task<> WorkspaceRoundController::OnDeinit() {
  if (auto workspace = std::exchange(_workspaceController, nullptr))
    workspace->InputChange().Remove({this, &WorkspaceRoundController::OnInputChanged});
  if (std::exchange(_hasRaycaster, false))
    _cameraUtilitiesProvider->RemoveAllPhysicsRaycastersFromCameraByLayer(Rules().Layer);
  co_return;
}

Task<> WorkspaceRoundController::RemindIdleChild(CancelToken token, Duration preDelay) {
  bool canSubmit = _submitButtonView->IsRunning() && _workspaceController->IsInputComplete();
  std::string nextStep = canSubmit ? "GlobalVo_TapTheCheckMark" : _workspaceController->StepBeforeSubmitVoKey();
  return nextStep.empty() ? PlayPromptVO(token, preDelay) : _voice->Say(std::move(nextStep), {}, token);
}

// The way of an answer

void WorkspaceRoundController::OnInputChanged(IWorkspaceController::Sender workspace, IWorkspaceController::Args) {
  OfferSubmit(workspace->IsInputValid() && !_isHandlingAnswer);
}

void WorkspaceRoundController::OfferSubmit(bool isOffered) {
  _submitButtonView->ToggleVisibility(isOffered);
  _submitButtonView->Toggle(isOffered);
}

void WorkspaceRoundController::Submit() {
  if (!IsRoundRunning() || _isHandlingAnswer) return;
  if (!_workspaceController->IsInputValid()) return OfferSubmit(false);
  _isHandlingAnswer = true;
  RoundController::Submit();
  HandleAnswer().Forget();
}

Task<> WorkspaceRoundController::HandleAnswer() {
  std::optional<Task<bool>> verdict;
  bool isJudged = co_await Survive([&] { return *(verdict = Judge()); });
  if (!isJudged) {
    ToggleReplayButton(true);
    co_await RetryRound();
  } else if (verdict->Result()) {
    if (Rules().OnlookersJoinIn) Owner().Get<Onlookers>()->Cheer();
    co_await Survive([this] { return OnCorrectAnswer(); }, Rules().Right);
    co_await FollowCorrectAnswer();
  } else {
    if (Rules().OnlookersJoinIn) Owner().Get<Onlookers>()->Wonder();
    co_await Survive([this] { return OnWrongAnswer(); }, Rules().Wrong);
    InvokeRetryCurrentRoundEvent();
  }
}

Task<> WorkspaceRoundController::ActivateWrongAnswerFeedback() {
  int count = RuntimeData().RetryCount;
  co_await Survive([&] { return PlayRung(count); }, Rules().Ladder);
  co_await (count >= CalculateMaxRetries() ? GiveUp() : RetryRound());
}

// Runs a step whose failure must not stop the round: it is logged, and the answer is false. Only the end of the round
// ends the caller, too.
Task<bool> WorkspaceRoundController::Survive(std::function<Task<>()> step, Raises raises) {
  CancelToken round = RoundToken();
  Raise(raises.Before);
  Error error;
  try {
    co_await WaitFor(step(), round);
  } catch (...) {
    error = Error::Current();
  }
  round.ThrowIfCancelled();
  if (error) Log::Exception(error);
  Raise(raises.After);
  co_return !error;
}

void WorkspaceRoundController::Raise(Input input) {
  if (input != Input::AsItIs) BlockInput(input == Input::Blocked);
}

// Its steps

Task<bool> WorkspaceRoundController::Judge() { co_return _workspaceController->IsCorrect(); }

Task<> WorkspaceRoundController::OnCorrectAnswer() {
  co_await Highlight(true);
  co_await PauseAfterHighlight();
  co_await Feedback(FeedbackEvents::Correct);
}

Task<> WorkspaceRoundController::FollowCorrectAnswer() {
  InvokeNextRoundEvent();
  co_return;
}

Task<> WorkspaceRoundController::OnWrongAnswer() {
  co_await Highlight(false);
  co_await PauseAfterHighlight();
}

Task<> WorkspaceRoundController::PlayRung(int count) { return Feedback(FeedbackEvents::ForWrongAnswer(count)); }

Task<> WorkspaceRoundController::GiveUp() {
  NextRound();
  co_return;
}

Task<> WorkspaceRoundController::PauseAfterHighlight() { return Rules().Pause > 0s ? Wait(Rules().Pause) : Task<>(); }

// Lines for scripts

Task<> WorkspaceRoundController::Highlight(bool isCorrect) {
  return Await(isCorrect ? _workspaceController->OnHighlightCorrectAnswer()
                         : _workspaceController->OnHighlightWrongAnswer());
}

Task<> WorkspaceRoundController::Feedback(std::string eventName) {
  return Await(_workspaceController->TriggerEvent(std::move(eventName)));
}

Task<> WorkspaceRoundController::PlaySubmissionSound() { return _voice->Start("SFXAnswerSubmission", SoundEffect); }

Task<> WorkspaceRoundController::RunToyAnimation(std::string sequenceName) {
  return _toyDirector ? _toyDirector->ActivateSequence(std::move(sequenceName), RoundToken()) : Task<>();
}

}  // namespace Ombrel::Templates
