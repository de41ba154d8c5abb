/*
 * Makes the error popup at its first use, keeps it through scene loads, and answers its back
 * button by closing it and then running the caller's action. Showing works without Initialize, and
 * also after Destroy, since Popup builds a new one whenever there is no controller.
 */
#include "legacy/screens/error/ActivityErrorScreenService.h"

#include "host/assets/Resources.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ActivityErrorScreen {

void ActivityErrorScreenService::Describe(Description<ActivityErrorScreenService>& d) {
  d.Bases<ControllerFactory, IActivityErrorScreenService>().Mark(Injects<&ActivityErrorScreenService::_logService>());
}

IPromise<> ActivityErrorScreenService::Initialize() {
  BackButtonSelected = nullptr;
  Popup();
  return Promise<>::Resolved();
}

IPromise<> ActivityErrorScreenService::Destroy() {
  // The member is emptied first, so a second call, such as Dispose after Destroy, finds nothing to
  // do.
  if (auto controller = std::exchange(_controller, nullptr))
    if (auto root = controller->View()->ActivityErrorScreenObjectTemplate) root->Destroy();
  return Promise<>::Resolved();
}

IActivityErrorScreenController& ActivityErrorScreenService::Popup() {
  if (_controller) return *_controller;
  _logService->Info("activity error panel is being created");
  auto root = The<Resources>().Load<Template>("ActivityErrorScreenObjectTemplate")->Copy();
  root->SurviveSceneLoads();
  _controller = Build<IActivityErrorScreenController, IActivityErrorScreenView>(root);
  _controller->BackButtonSelected.Add({this, &ActivityErrorScreenService::OnBackButtonSelected});
  return *_controller;
}

void ActivityErrorScreenService::OnBackButtonSelected() {
  // The action is copied at the press, so one that is set while the popup closes does not run for
  // this press.
  _controller->ShowPopup(false)->Then(this, [backAction = BackButtonSelected] { backAction(); });
}

}  // namespace Ombrel::Keldra::Reading::ActivityErrorScreen
