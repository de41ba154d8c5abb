/*
 * Loads templates and avatar buttons for the screen and waits for them under _lifetime. OpenPopup
 * goes through Instantiate and keeps a flag up meanwhile, so that no two popups are being opened
 * at once.
 */
#include "shell/child-selection/ScreenController.h"

#include "app/ui/StudentIconController.h"
#include "host/scene/Template.h"
#include "host/tasks/Waits.h"

namespace Ombrel::Keldra::ChildSelection {

using namespace Host;

void ScreenController::Describe(Description<ScreenController>& d) {
  using Self = ScreenController;
  d.Inject(&Self::InjectDependencies);
  d.Inject(&Self::_addressableLoader, &Self::_container, &Self::_keldraUIAvatarButtonService);
}

void ScreenController::InjectDependencies(Injected<Shell::IUserSessionService> userSessionService) {
  _userSession = userSessionService->GetUserSession();
}

ScreenController::Made ScreenController::Instantiate(std::string templateKey, Ref<SceneObject> parent) {
  auto loaded = co_await WaitFor(_addressableLoader->LoadAssetAsync<Template>(templateKey), _lifetime);
  co_return loaded->Copy(parent);
}

ScreenController::Made ScreenController::OpenPopup(std::string templateKey, Ref<SceneObject> parent) {
  // A hasty second request ends as cancelled while the first is still loading, instead of putting
  // up another popup.
  if (_isOpeningPopup) throw OperationCancelledException();
  _isOpeningPopup = true;
  auto popup = Instantiate(templateKey, parent);
  // The flag is lowered before Result is read. Were Result to throw first, the flag would stay up
  // and later popups would be refused.
  co_await popup.Outcome();
  _isOpeningPopup = false;
  co_return popup.Result();
}

Shell::IKeldraUIAvatarButtonService::Made ScreenController::CreateAvatar(Ref<SceneObject> parent,
                                                                         Shared<Shell::IProfile> profile) {
  return WaitFor(_keldraUIAvatarButtonService->CreateAndConfigureAvatarButton(_container, parent, profile), _lifetime);
}

}  // namespace Ombrel::Keldra::ChildSelection
