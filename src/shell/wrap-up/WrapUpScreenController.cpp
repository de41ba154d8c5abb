#include "shell/wrap-up/WrapUpScreenController.h"

#include <utility>

#include "host/core/Log.h"

namespace Ombrel::Shell {

using namespace Host;

void WrapUpScreenController::Describe(Description<WrapUpScreenController>& d) {
  using Self = WrapUpScreenController;
  d.Field("_1StarTimeline", &Self::_1StarTimeline)
      .Field("_2StarTimeline", &Self::_2StarTimeline)
      .Field("_3StarTimeline", &Self::_3StarTimeline)
      .Method("EndWrapUpScreen", &Self::EndWrapUpScreen)
      .Inject(&Self::_loadingScreenActions, &Self::_audioService, &Self::_wrapUpScreenEvents,
              &Self::_wrapUpScreenService, &Self::_wayBackEvent);
}

void WrapUpScreenController::OnStart() {
  if (!Guarded([&] { Open(); })) _wayBackEvent->RaiseEvent(ShellState::Activity);
}

void WrapUpScreenController::Open() {
  _audioService->StopAllSounds();
  _audioService->TransitionToSnapshot(AudioService::Snapshots::WrapUpScreen, 0s);
  try {
    _wrapUpScreenData = _wrapUpScreenService->GetWrapUpScreenData();
  } catch (const WrapUpScreenService::GetWrapUpScreenDataException&) {
    Log::Error("Failed to get wrap-up data; short circuiting back to the hub");
    return EndWrapUpScreen();
  }
  PlayStarTimeline();
  _loadingScreenActions->DismissLoadingScreen().Forget();
}

void WrapUpScreenController::PlayStarTimeline() {
  if (_wrapUpScreenData.Stars == 1) _1StarTimeline->Play();
  if (_wrapUpScreenData.Stars == 2) _2StarTimeline->Play();
  if (_wrapUpScreenData.Stars == 3) _3StarTimeline->Play();
}

void WrapUpScreenController::EndWrapUpScreen() {
  if (_wrapUpScreenEvents && !std::exchange(_isOver, true)) _wrapUpScreenEvents->WrapUpScreenEndEvent->RaiseEvent();
}

}  // namespace Ombrel::Shell
