/*
 * Connects the video widget to the round: OnInit creates the widget, gives it a camera and
 * subscribes to its events. The end of the video and a skip both lead to the next round, while a
 * load error cancels the activity.
 */
#include "templates/video/ReadingVideoPlayerRoundController.h"

#include "app/activity-events/ActivityFailedEvent.h"
#include "templates/activity/GameLogicConstants.h"
#include "templates/rounds/WorkspaceRoundController.h"

namespace Ombrel::Templates {
using namespace Host;

void ReadingVideoPlayerRoundController::Describe(Description<ReadingVideoPlayerRoundController>& d) {
  d.Bases<RoundController>().Field("_workspaceTransform", &ReadingVideoPlayerRoundController::_workspaceTransform);
}

Task<> ReadingVideoPlayerRoundController::OnInit() {
  using Self = ReadingVideoPlayerRoundController;
  auto widget = co_await WaitFor(
      WidgetService().CreateWidgetForLayoutType(WorkspaceRoundController::WorkSpaceWidgetName, _workspaceTransform),
      RoundToken());
  // The cast gives null for another kind of widget, so a wrong entry fails here and not at the
  // first use.
  _widgetController = widget.As<FullScreenVideoPlayerWidgetController>();
  if (!_widgetController) throw InvalidCastException("The workspace of a video round must be a video player");

  _widgetController->SetWidgetCamera(
      _cameraUtilitiesProvider->GetStackOverlayCameraForCameraLayer(GetCameraLayerForInstantiation()));
  _widgetController->AddCompleteCallback({this, &Self::OnVideoOver});
  _widgetController->AddSkippedCallback({this, &Self::OnVideoOver});
  _widgetController->AddVideoLoadErrorCallback({this, &Self::OnVideoLoadError});
  BlockInput(true);
}

void ReadingVideoPlayerRoundController::OnVideoLoadError() {
  // The cancel is reported before the two events go out, the failure first and then the cancel
  // itself.
  _activityAnalyticsService->DispatchActivityCancelAnalyticsEvent(CancelReasons::UnknownError);
  _diContainer->Resolve<Shell::ActivityFailedEvent>()->RaiseEvent();
  _activityEvents->ActivityCancelEvent->RaiseEvent();
}

}  // namespace Ombrel::Templates
