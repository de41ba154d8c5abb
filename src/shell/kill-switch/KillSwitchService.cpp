/*
 * Decides at start-up whether the app may go on. Check fetches the mode, then runs the callback,
 * shows a soft notice that runs it once passed, or blocks without ever running it. Failures let
 * the app go on, except in the hard case, where they lead to quitting.
 */
#include "shell/kill-switch/KillSwitchService.h"

#include "shell/kill-switch/HardKillSwitchUIController.h"
#include "shell/kill-switch/SoftKillSwitchUIController.h"

namespace Ombrel::KillSwitch::Service {

using namespace Host;

constexpr auto SoftNoticeKey = "KillSwitch_Soft", HardNoticeKey = "KillSwitch_Hard";
constexpr auto StayHereButtonName = "StayHereButton", WebLoginButtonName = "WebLoginButton";

void KillSwitchService::Describe(Description<KillSwitchService>& d) {
  d.Bases<IKillSwitchService>();
  d.Inject(&KillSwitchService::_diContainer, &KillSwitchService::_killSwitchAPIProcessor,
           &KillSwitchService::_addressableLoader, &KillSwitchService::_activityRemoteLoaderService);
}

Task<> KillSwitchService::Check(Callback<> callback) {
  std::string mode = co_await FetchMode();
  if (mode == "hard") {
    co_await Block();
  } else if (mode != "soft") {
    // Any other mode goes on, also the empty one of a failed request, so an unreachable platform
    // locks nobody out.
    callback();
  } else if (Error error = co_await ShowSoftNotice(callback).Outcome()) {
    Log::Exception(error);
    // Without a notice nobody could pass it, so start-up has to go on from here.
    callback();
  }
}

// Empty without a usable answer.
Task<std::string> KillSwitchService::FetchMode() {
  auto check = _killSwitchAPIProcessor->CheckKillSwitch();
  Error error = co_await check.Outcome();
  if (error) Log::Exception(error);
  // The error is tested first, because a failed task has no result to look at.
  co_return !error && check.Result() ? check.Result()->KillSwitchMode : "";
}

Task<> KillSwitchService::ShowSoftNotice(Callback<> callback) {
  auto notice = co_await CreateNotice(SoftNoticeKey);
  try {
    auto controller = notice->Add<UI::SoftKillSwitchUIController>();
    controller->BindButtons(StayHereButtonName, WebLoginButtonName);
    controller->OnKillSwitchPassed.Add(callback);
    controller->Inject(*_diContainer);
  } catch (...) {
    notice->Destroy();  // nobody could get past it
    throw;
  }
}

Task<> KillSwitchService::Block() {
  Error error = co_await ShowHardNotice().Outcome();
  if (!error) co_return;
  Log::Exception(error);
  // The callback must not run even without a notice, so the loader's way of quitting takes its
  // place.
  co_await _activityRemoteLoaderService->OnQuitButton();
}

Task<> KillSwitchService::ShowHardNotice() {
  auto notice = co_await CreateNotice(HardNoticeKey);
  auto controller = notice->Add<HardKillSwitchUIController>();
  controller->BindButtons(WebLoginButtonName);
  controller->Inject(*_diContainer);
}

Task<Ref<SceneObject>> KillSwitchService::CreateNotice(std::string addressableKey) {
  _killSwitchRef = co_await _addressableLoader->LoadAssetAsync<Template>(addressableKey);
  co_return _killSwitchRef->Copy();
}

}  // namespace Ombrel::KillSwitch::Service
