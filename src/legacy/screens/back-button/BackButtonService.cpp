/*
 * Builds the back button and its menu from resources under the caller's parent, and connects them
 * to analytics and to the game's events. Taps come in through the controller's events and the
 * device key through OnBackButtonPressed, and both end in Relay, which logs the tap before it
 * raises the event. Initialize makes the controller and joins the key handler's list, and Retire
 * leaves that list again.
 */
#include "legacy/screens/back-button/BackButtonService.h"

#include "host/assets/Resources.h"
#include "host/pointers/Pointers.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::BackButton {

void BackButtonService::Describe(Description<BackButtonService>& d) {
  using Self = BackButtonService;
  d.Bases<ControllerFactory, IBackButtonService>().Mark(
      Injects<&Self::_logService, &Self::_nativeBackButtonHandler, &Self::_learningAnalyticsService>());
}

IPromise<> BackButtonService::Initialize(MenuType menuType, Ref<SceneObject> parentTransform) {
  _menuType = menuType;
  // Subscriptions made before this point are dropped, so a game must add its own after calling
  // Initialize.
  for (auto event : {&BackButtonSelected, &CancelButtonSelected, &YesButtonSelected, &NoButtonSelected}) event->Clear();
  _nativeBackButtonHandler->AddListener(this);

  _logService->Info("Return To Menu is being Created!");
  SetupFromResources(parentTransform);
  if (menuType == MenuType::Pretest) UsePretestLayout();
  _controller->View()->ReturnToObjectTemplate->SetActive(true);
  return Promise<>::Resolved();
}

void BackButtonService::SetupFromResources(const Ref<SceneObject>& parentTransform) {
  auto& resources = The<Resources>();
  auto root = resources.Load<Template>("ReturnToObjectTemplate")->Copy(parentTransform);
  _controller = Build<IBackButtonController, IBackButtonView>(root);

  auto view = _controller->View();
  view->ShowBackButtonScreen = resources.Load<Timeline>("BackButtonShow_Game");
  view->ShowBackButtonScreenSkipVO = resources.Load<Timeline>("BackButtonShow_Game_SkipVO");
  view->HideBackButtonScreen = resources.Load<Timeline>("BackButtonHide");
  _controller->SetQuestionText("Do you want to stop playing?");

  _controller->BackButtonSelected.Add({this, &BackButtonService::OnBackSelected});
  _controller->CancelButtonSelected.Add({this, &BackButtonService::OnCancelSelected});
  _controller->NoButtonSelected.Add({this, &BackButtonService::OnNoSelected});
  _controller->YesButtonSelected.Add({this, &BackButtonService::OnYesSelected});
}

void BackButtonService::UsePretestLayout() {
  auto view = _controller->View();
  view->SetBackButtonImage(The<Resources>().Load<Sprite>("BUT_Back"));
  auto rectangle = view->BackRequestButton->Owner().Get<RectTransform>();
  rectangle->SetAnchoredPosition({50, -50});
  rectangle->SetSizeDelta({160, 160});
}

void BackButtonService::SetIsEnabled(bool isEnabled) {
  if (HasButton()) _controller->SetIsEnabled(isEnabled);
}

void BackButtonService::Retire() {
  SetIsEnabled(false);
  _nativeBackButtonHandler->RemoveListener(this);
}

bool BackButtonService::OnBackButtonPressed() {
  // Without a button, as before Initialize or once its scene object is gone, the key counts as
  // used up and nobody is told.
  if (!HasButton()) return true;
  if (_controller->IsShowingMenu()) {
    // The key does not pass through the controller's click handlers, and ShowMenu raises no event,
    // so the press is relayed here, once.
    OnCancelSelected();
    ShowMenu(false);
    return true;
  }
  OnBackSelected();
  ShowMenu(true);
  // In the hub the press that opens the menu returns false and so is not used up. The press that
  // closes it is used up in every menu type.
  return _menuType != MenuType::Hub;
}

// For a key press, the position logged is simply where the pointer is at that moment.
void BackButtonService::Relay(std::string tapName, const Event<>& selected) {
  _learningAnalyticsService->LogTap(The<Pointers>().Position(), /*isInteractable=*/true, std::move(tapName));
  selected.Raise();
}

}  // namespace Ombrel::Keldra::Reading::BackButton
