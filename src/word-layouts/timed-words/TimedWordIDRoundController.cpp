/*
 * Runs one round around a timed-words workspace: it creates the workspace, starts its loop and
 * turns the final input change into results for the base class. OnInit has to come first, because
 * the start, retry and prompt steps use the workspace without checking for it. While the loop
 * plays, prompt events hide and offer the replay button, and wrong-tap events stop and restart the
 * inactivity prompts.
 */
#include "word-layouts/timed-words/TimedWordIDRoundController.h"

namespace Ombrel::WordLayouts {
using namespace Host;

Task<> TimedWordIDRoundController::OnInit() {
  using Self = TimedWordIDRoundController;
  _submitButtonView->Toggle(false);
  auto widget = co_await WaitFor(WidgetService().CreateWidgetForLayoutType("Workspace", Owner()), RoundToken());
  _workspaceController = widget.As<Workspace>();
  if (!_workspaceController) throw InvalidCastException("The round's workspace is no TimedWordIDWorkspaceController");

  _workspaceController->InputChange().Add({this, &Self::OnInputChanged});
  _workspaceController->WAFStart.Add({this, &Self::OnWAFStart});
  _workspaceController->WAFEnd.Add({this, &Self::OnWAFEnd});
  _globalReplayButtonView->ToggleVisibility(false);
}

Task<> TimedWordIDRoundController::OnStartRound() {
  FollowPrompts(true);
  _globalReplayButtonView->ToggleVisibility(true);
  _globalReplayButtonView->Toggle(false);
  co_await _workspaceController->StartLoop();
}

Task<> TimedWordIDRoundController::OnRetryRound() {
  // The reset has to finish first. The lanes read the score after a ride, so with three old misses
  // still on the board a new run would end after one ride per lane.
  co_await Await(_workspaceController->OnReset());
  FollowPrompts(true);
  co_await _workspaceController->StartLoop();
}

Task<> TimedWordIDRoundController::OnEndRound() {
  OfferReplay(false);
  co_return;
}

Task<> TimedWordIDRoundController::OnDeinit() {
  OfferReplay(false);
  if (auto workspace = std::exchange(_workspaceController, nullptr))
    workspace->InputChange().Remove({this, &TimedWordIDRoundController::OnInputChanged});
  co_return;
}

Task<> TimedWordIDRoundController::PlayPromptVO(CancelToken, Duration) {
  // A prompt asked for from here leaves the replay button as it is, because the handlers are off
  // while the workspace raises its start and end events.
  FollowPrompts(false);
  co_await Await(_workspaceController->PlayPromptVO());
  FollowPrompts(true);
}

void TimedWordIDRoundController::OnInputChanged(Workspace::Sender, Workspace::Args) {
  StopInactivityPrompts();
  FollowPrompts(false);
  OfferReplay(false);
  if (_workspaceController->IsCorrect()) return InvokeNextRoundEvent();

  // The workspace has already counted the misses, so they are reported together: attempts 0, 1 and
  // 2 each score 0, and then the round is left.
  for (int attempt = 0; attempt < MaxIncorrectCount; ++attempt) InvokeRetryCurrentRoundEvent();
  OfferReplay(false);
  NextRound();
}

void TimedWordIDRoundController::OnWAFStart(int wrongTaps) {
  StopInactivityPrompts();
  if (wrongTaps == MaxIncorrectCount) OfferReplay(false);
}

void TimedWordIDRoundController::OnWAFEnd(int wrongTaps) {
  FollowPrompts(false);
  if (wrongTaps < MaxIncorrectCount) StartInactivityPrompts();
}

void TimedWordIDRoundController::FollowPrompts(bool isFollowing) {
  auto follow = [&](UniqueEvent<>& event, Callback<> handler) {
    // Removing first keeps one handler per event, although a start and a later retry both turn
    // following on.
    event.Remove(handler);
    if (isFollowing) event.Add(handler);
  };
  follow(_workspaceController->PlayPromptVOStart, {this, &TimedWordIDRoundController::OnPlayPromptVOStart});
  follow(_workspaceController->PlayPromptVOEnd, {this, &TimedWordIDRoundController::OnPlayPromptVOEnd});
}

void TimedWordIDRoundController::OfferReplay(bool isOffered) {
  if (!_globalReplayButtonView) return;
  _globalReplayButtonView->ToggleVisibility(isOffered);
  _globalReplayButtonView->Toggle(isOffered);
}

}  // namespace Ombrel::WordLayouts
