#include "shell/child-selection/menu/MainMenuController.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "app/ui/KeldraUIKeys.h"
#include "host/device/Browser.h"
#include "host/sound/AudioSource.h"
#include "host/tasks/Waits.h"
#include "shell/child-selection/menu/StudentListMenuController.h"

namespace Ombrel::Keldra::ChildSelection::UI {

using namespace Host;
using PasswordConfirmationPopup::PasswordConfirmationPopupView;
using Shell::UserSession;
using StudentMenu::StudentListMenuController;

constexpr auto LogoutText = "Logout";
constexpr auto HelpCenterText = "Help Center";
constexpr auto ChildSelectionViewportSceneObjectName = "ChildSelectionViewport";
constexpr auto SelectPassPopupSceneObjectName = "SelectPassPopup";
constexpr auto PasswordConfirmationPopupSceneObjectName = "PasswordConfirmationPopup";
constexpr float MaxScrollingHeight = 600;
constexpr auto SetDefaultClassEndpoint = "/Teacher/SetDefaultClassroom/";

void MainMenuController::Describe(Description<MainMenuController>& d) {
  using Self = MainMenuController;
  d.Bases<ScreenController>().Field("_view", &Self::_view).Field("_supportUrl", &Self::_supportUrl);
  d.Inject(&Self::_loadingScreenActions, &Self::_loginService, &Self::_serviceClient, &Self::_wayBackEvent);
}

// Setting up

Task<> MainMenuController::OnReady() {
  Error error = co_await Setup().Outcome();
  if (error.Is<OperationCancelledException>()) co_return;
  if (error) {
    Log::Exception(error);
    _wayBackEvent->RaiseEvent(Shell::ShellState::ChildSelection);
    co_return;
  }
  co_await _loadingScreenActions->DismissLoadingScreen();
}

Task<> MainMenuController::Setup() {
  GeneralSetup();
  if (_userSession->UserType() == UserSession::UserTypes::Teacher)
    TeacherSetup();
  else
    ParentSetup();  // a home school is a family too
  co_await ShowSelectedClassroom();
}

void MainMenuController::GeneralSetup() {
  _view->DropdownBlockerButton->Owner().SetActive(false);
  _view->TeacherName->SetText(_userSession->Name());
  SetupLogoutButton();
  SetupHelpCenterButton();
  for (auto& button : {_view->NavigationButton, _view->DropdownBlockerButton})
    button->Clicked.Add({this, &MainMenuController::OnTeacherMenu});
}

void MainMenuController::ParentSetup() {
  _view->TeacherDock->SetActive(false);
  _view->HamburgerIcon->SetActive(true);
  _view->ScrollViewObject->SetActive(false);
  _userSession->SelectParentClassroom();
}

void MainMenuController::TeacherSetup() {
  _view->TeacherDock->SetActive(true);
  _view->HamburgerIcon->SetActive(false);
  _view->ScrollViewObject->SetActive(true);
  for (auto& classroom : _userSession->Classrooms()) SetupClassroomEntry(classroom->Id(), classroom->Name());
  SetupClassroomEntry("", UserSession::AllClassroomName);
  _view->ScrollViewLayoutElement->SetPreferred(Axis::Vertical, 0);
  if (!_userSession->SelectedClassroom()) _userSession->SelectAllClassrooms();
}

void MainMenuController::SetupLogoutButton() {
  SetupNewDropdownSelection(_view->LogOutDropdownSelection, DropdownButtonType::LogOut, LogoutText);
}

void MainMenuController::SetupHelpCenterButton() {
  SetupNewDropdownSelection(_view->HelpCenterDropdownSelection, DropdownButtonType::HelpCenter, HelpCenterText);
}

void MainMenuController::SetupClassroomEntry(const std::string& classroomId, const std::string& name) {
  auto entry = _view->ScrollingDropdownSelection;
  if (!_classroomSelections.empty()) entry = entry->Owner().Copy(_view->ScrollViewContent)->Get<DropdownSelection>();
  entry->ClassroomId = classroomId;
  SetupNewDropdownSelection(entry, DropdownButtonType::StudentList, name);
  _classroomSelections.push_back(entry);
}

void MainMenuController::SetupNewDropdownSelection(Ref<DropdownSelection> entry, DropdownButtonType type,
                                                   const std::string& text) {
  entry->AddOnClickCallback({this, &MainMenuController::OnDropdownSelection});
  entry->SetupButton(type, text);
  entry->SetButtonImage(DropdownImage::Middle);
}

// The grown-up's dropdown

void MainMenuController::OnTeacherMenu() {
  auto& dropdown = _view->DropdownBlockerButton->Owner();
  dropdown.SetActive(!dropdown.IsActive());
  _view->SetArrowPosition(dropdown.IsActive());
  if (dropdown.IsActive()) UpdateScrollboxHeight().Forget();
}

Task<> MainMenuController::UpdateScrollboxHeight() {
  co_await EndOfFrame(_lifetime);  // the entries have been laid out
  float height = std::min(_view->ScrollingContentRectTransform->Height(), MaxScrollingHeight);
  _view->ScrollViewLayoutElement->SetPreferred(Axis::Vertical, height);
}

Task<> MainMenuController::OnDropdownSelection(Ref<DropdownSelection> entry) {
  _dropdownSelection = entry;
  if (_userSession->SSOLogin()) {
    OnPasswordConfirmationResult(true);  // such an account has no password here
  } else if (!_passwordConfirmationPopupView) {
    auto popup = co_await OpenPopup(PasswordConfirmationPopupSceneObjectName, &_view->Owner());
    _passwordConfirmationPopupView = popup->Get<PasswordConfirmationPopupView>();
    _passwordConfirmationPopupView->OnPasswordResult.Add({this, &MainMenuController::OnPasswordConfirmationResult});
  }
}

void MainMenuController::OnPasswordConfirmationResult(bool isSuccess) {
  if (auto popup = std::exchange(_passwordConfirmationPopupView, nullptr)) {
    popup->OnPasswordResult.Remove({this, &MainMenuController::OnPasswordConfirmationResult});
    popup->Owner().Destroy();
  }
  if (_view->DropdownBlockerButton->Owner().IsActive()) OnTeacherMenu();
  if (isSuccess) OnPasswordConfirmationSuccess(*_dropdownSelection);
}

void MainMenuController::OnPasswordConfirmationSuccess(const DropdownSelection& entry) {
  switch (entry.ButtonType) {
    case DropdownButtonType::StudentList:
      return ChangeClassroom(entry.ClassroomId).Forget();
    case DropdownButtonType::HelpCenter:
      return GoToHelpCenter();
    case DropdownButtonType::LogOut:
      return Logout();
    case DropdownButtonType::RedeemCode:
      return;
  }
}

void MainMenuController::GoToHelpCenter() { The<Browser>().Open(_supportUrl); }

// ShellStateLoader opens nothing when a single sign-on ends. With nobody signed in, the way back leads to sign-in.
void MainMenuController::Logout() {
  _loginService->TriggerLogoutSuccess();
  if (_userSession->SSOLogin()) _wayBackEvent->RaiseEvent(Shell::ShellState::ChildSelection);
}

// The children

Task<> MainMenuController::ChangeClassroom(std::string classroomId) {
  const bool wasSelected = classroomId == _userSession->SelectedClassroom()->Id();
  if (classroomId.empty())
    _userSession->SelectAllClassrooms();
  else
    _userSession->SetClassroom(classroomId);

  if (!wasSelected) {
    Error error =
        co_await SaveDefaultClass(classroomId.empty() ? UserSession::AllClassroomName : classroomId).Outcome();
    Lifetime().ThrowIfCancelled();
    if (error) Log::Error("Logging exception [{0}] in MainMenuController:SaveDefaultClass", error.Text());
  }
  co_await ShowSelectedClassroom();
}

// The children on the screen are no longer those of the session: the overlay keeps fingers from them.
Task<> MainMenuController::SaveDefaultClass(std::string classroomId) {
  auto overlay = co_await Instantiate(Shell::KeldraUIAddressableKeys::CanvasLoadingOverlay, &_view->Owner());
  Shell::RequestArguments arguments{{"teacher_id", _userSession->Id()}, {"classroom_id", classroomId}};
  Error error = co_await _serviceClient->Request<Json>(SetDefaultClassEndpoint, arguments).Outcome();
  if (overlay) overlay->Destroy();
  if (error) error.Throw();
}

Task<> MainMenuController::ShowSelectedClassroom() {
  for (auto& entry : _classroomSelections)
    entry->SetLabelBold(entry->ClassroomId == _userSession->SelectedClassroom()->Id());
  return CreateStudentListWindow();
}

Task<> MainMenuController::CreateStudentListWindow() {
  auto window = co_await Instantiate(ChildSelectionViewportSceneObjectName, _view->SelectionWindow);
  if (auto old = std::exchange(_studentSelectWindow, window)) old->Destroy();
  auto list = window->Get<StudentListMenuController>();
  list->SetStudentSelectedCallback({this, &MainMenuController::StudentSelected});
  co_await list->OnReady();
}

Task<> MainMenuController::StudentSelected(Shared<Shell::IProfile> profile) {
  _userSession->SetProfile(profile->Id());
  if (_picturePasswordPopup)
    _picturePasswordPopup->SetActive(true);
  else
    _picturePasswordPopup = co_await OpenPopup(SelectPassPopupSceneObjectName, &_view->Owner());
}

// The screen asks the children to find themselves when it opens, and again as long as nobody does anything there.
void MainMenuController::OnUpdate() {
  if (_patience.IsOver(/*mayAsk=*/!IsCovered())) Owner().Get<AudioSource>()->Play();
}

// Popups are added to the same parent, after the screen's own parts.
bool MainMenuController::IsCovered() const {
  if (_view->DropdownBlockerButton->Owner().IsActive()) return true;
  const int lastPart = _view->NavigationButton->Owner().SiblingIndex();
  return std::ranges::any_of(_view->Owner().Children() | std::views::drop(lastPart + 1),
                             [](auto& above) { return above->IsActive(); });
}

}  // namespace Ombrel::Keldra::ChildSelection::UI
