#include "word-layouts/timed-words/TimedWordIDRoundController.h"

namespace Ombrel::WordLayouts {
using namespace Host;
using Self = TimedWordIDRoundController;

Task<> Self::OnInit() {
  SubmitButtonView->Toggle(false);
  auto widget = co_await WaitFor(WidgetService().CreateWidgetForLayoutType("Workspace", Owner()), RoundToken());
  _workspaceController = widget.As<Workspace>();
  if (!_workspaceController) throw InvalidCastException("The round's workspace is no TimedWordIDWorkspaceController");

  _workspaceController->InputChange().Add({this, &Self::OnInputChanged});
  _workspaceController->WAFStart.Add({this, &Self::OnWAFStart});
  _workspaceController->WAFEnd.Add({this, &Self::OnWAFEnd});
  GlobalReplayButtonView->ToggleVisibility(false);
}

Task<> Self::OnStartRound() {
  FollowPrompts(true);
  GlobalReplayButtonView->ToggleVisibility(true);
  GlobalReplayButtonView->Toggle(false);
  co_await _workspaceController->StartLoop();
}

Task<> Self::OnRetryRound() {
  co_await Await(_workspaceController->OnReset());
  FollowPrompts(true);
  co_await _workspaceController->StartLoop();
}

Task<> Self::OnEndRound() {
  OfferReplay(false);
  co_return;
}

Task<> Self::OnDeinit() {
  OfferReplay(false);
  if (auto workspace = std::exchange(_workspaceController, nullptr))
    workspace->InputChange().Remove({this, &Self::OnInputChanged});
  co_return;
}

Task<> Self::PlayPromptVO(CancelToken, Duration) {
  FollowPrompts(false);
  co_await Await(_workspaceController->PlayPromptVO());
  FollowPrompts(true);
}

void Self::OnInputChanged(Workspace::Sender, Workspace::Args) {
  StopInactivityPrompts();
  FollowPrompts(false);
  OfferReplay(false);
  if (_workspaceController->IsCorrect()) return InvokeNextRoundEvent();

  for (int attempt = 0; attempt < _WAF3; ++attempt) InvokeRetryCurrentRoundEvent();
  OfferReplay(false);
  NextRound();
}

void Self::OnWAFStart(int wrongTaps) {
  StopInactivityPrompts();
  if (wrongTaps == _WAF3) OfferReplay(false);
}

void Self::FollowPrompts(bool isFollowing) {
  auto follow = [&](UniqueEvent<>& event, Callback<> handler) {
    event.Remove(handler);
    if (isFollowing) event.Add(handler);
  };
  follow(_workspaceController->PlayPromptVOStart, {this, &Self::OnPlayPromptVOStart});
  follow(_workspaceController->PlayPromptVOEnd, {this, &Self::OnPlayPromptVOEnd});
}

void Self::OfferReplay(bool isOffered) {
  if (!GlobalReplayButtonView) return;
  GlobalReplayButtonView->ToggleVisibility(isOffered);
  GlobalReplayButtonView->Toggle(isOffered);
}

}  // namespace Ombrel::WordLayouts
