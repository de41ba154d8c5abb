/*
 * Lets a child log in by picking its own picture among others. Each enabling reads the profile's
 * picture number: without a valid one the set menu takes over, otherwise the tries, the text and
 * the pictures start afresh. A tap on the grid only stores and marks a choice; the login button
 * then compares it with the profile. The result raises the success event, reshuffles the same
 * pictures for another try, or brings up the failure popup and hides this one.
 */
#include "shell/child-selection/picture-password/SelectPassPopupController.h"

#include "host/frame/Chance.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::SelectPassPopup {

using namespace Host;

constexpr auto SetPasswordMenuObjectTemplateKey = "SetPasswordMenu";
constexpr auto FailedPasswordPopupObjectTemplateKey = "FailedPasswordPopup";
constexpr auto SelectYourPassword = "SELECT YOUR PASSWORD";
constexpr auto OopsWrongPictureTryAgain = "OOPS WRONG PICTURE TRY AGAIN";
constexpr auto SelectPictureVoAddressableKey = "narr_SelectPic";
constexpr auto OopsVoAddressableKey = "narr_Oops";
constexpr auto ChosenFromRoster = "roster";
constexpr int MaxTries = 3;

void SelectPassPopupController::Describe(Description<SelectPassPopupController>& d) {
  using Self = SelectPassPopupController;
  d.Bases<PicturePasswordScreen>().Field("_view", &Self::_view).Field("_wrongPictureColor", &Self::_wrongPictureColor);
  d.Inject(&Self::_picturePasswordEvents, &Self::_keldraApplicationAnalyticsService);
}

// Opening

void SelectPassPopupController::OnCreated() {
  using Self = SelectPassPopupController;
  // Set up once here, not in `OnEnabled`: closing only hides the popup, so handlers added at each
  // showing would pile up.
  _grid = Make<PictureGrid>(_addressableLoader, _view->Buttons, PictureGrid::Handler{this, &Self::OnPasswordButton});
  _view->LoginButton->Clicked.Add({this, &Self::OnLoginButton});
  _view->CloseButton->Clicked.Add({this, &Self::OnCloseButton});
}

void SelectPassPopupController::OnEnabled() {
  const bool hasPassword = PictureGrid::IsPicture(Password());
  _view->Card->SetActive(hasPassword);
  if (!hasPassword) return GiveWayToSetPasswordMenu().Forget();
  InitializeStudentController(_view->StudentDock).Forget();
  InitializePasswordMenuView();
}

Task<> SelectPassPopupController::GiveWayToSetPasswordMenu() {
  Error error = co_await Instantiate(SetPasswordMenuObjectTemplateKey, Owner().Parent()).Outcome();
  // The view may be gone after the wait. An error is held back until the popup, whose card is
  // already hidden, has removed itself.
  if (_view) Owner().Destroy();
  if (error) error.Throw();
}

void SelectPassPopupController::InitializePasswordMenuView() {
  PlayVoiceOver(SelectPictureVoAddressableKey).Forget();
  _failCount = 0;
  SetInfo(SelectYourPassword, Color::Black());
  GenerateDisplayPasswordList();
  PrepView();
}

// The child's own picture is among them, however few the buttons are.
void SelectPassPopupController::GenerateDisplayPasswordList() {
  // With picture 11 and four buttons this gives 11, 12, 1 and 2, so the child's own picture stands
  // first until the shuffle.
  _passwordIndexesToDisplay = _grid->PicturesFrom(Password());
  RandomizePasswordIndexOrder();
}

// Not `Chance::Shuffle`, on purpose: each place may swap with any other, so some orders are likelier.
void SelectPassPopupController::RandomizePasswordIndexOrder() {
  auto& pictures = _passwordIndexesToDisplay;
  const int count = static_cast<int>(pictures.size());
  // Three pictures make 27 equally likely draws for 6 orders, which can't come out even.
  for (int i = count - 1; i >= 0; --i) std::swap(pictures[i], pictures[The<Chance>().Int(0, count)]);
  _grid->Show(pictures);
}

void SelectPassPopupController::SetInfo(const char* text, Color color) {
  _view->InfoLabel->SetText(text);
  _view->InfoLabel->SetColor(color);
}

void SelectPassPopupController::PrepView() {
  _view->LoginButton->SetInteractable(false);
  _view->SelectionImage->SetActive(false);
}

// Picking

void SelectPassPopupController::OnPasswordButton(Ref<Button> button, int picture) {
  _selectedPasswordIndex = picture;
  _view->SelectionImage->SetActive(true);
  _view->SelectionImage->SetPosition(button->Owner().Position());
  _view->LoginButton->SetInteractable(true);
}

void SelectPassPopupController::OnLoginButton() {
  const bool isRight = _selectedPasswordIndex == Password();
  _keldraApplicationAnalyticsService->DispatchApplicationStudentPPGateEvent(_userSession->Id(), _selectedPasswordIndex,
                                                                            isRight);
  if (isRight) return LogIn();
  // The old choice stays in its field, so the disabled button is what keeps it from being sent
  // again before a new pick.
  PrepView();
  // Wrong tries 1 and 2 lead to another go; at the third, 3 < 3 is false and the child is sent on.
  if (++_failCount < MaxTries) return TryAgain();
  SendToTeacher().Forget();
}

void SelectPassPopupController::LogIn() {
  StopVoiceOver();
  _keldraApplicationAnalyticsService->DispatchUserLoggedInEvent(_userSession->Id(), ChosenFromRoster);
  _picturePasswordEvents->PicturePasswordSuccessEvent->RaiseEvent();
}

void SelectPassPopupController::TryAgain() {
  PlayVoiceOver(OopsVoAddressableKey, SelectPictureVoAddressableKey).Forget();
  SetInfo(OopsWrongPictureTryAgain, _wrongPictureColor);
  RandomizePasswordIndexOrder();
}

Task<> SelectPassPopupController::SendToTeacher() {
  Error error = co_await Instantiate(FailedPasswordPopupObjectTemplateKey, Owner().Parent()).Outcome();
  // Hidden only after the loading has ended, and even when it failed, so that a child out of tries
  // doesn't stay here.
  if (_view) OnCloseButton();
  if (error) error.Throw();
}

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::SelectPassPopup
