#include "book-player/activity/BookPlayerTemplateManager.h"

#include "app/util/AsyncExtensions.h"
#include "book-player/activity/BookAnalyticsService.h"
#include "book-player/activity/BookPlayerGameplayController.h"
#include "host/json/DataReader.h"
#include "host/tweens/LookTweens.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

namespace {

constexpr Duration BackButtonFadeTime = 0.25s;

// Tells unreadable settings from unreadable book data.
struct SettingsError : Exception {
  using Exception::Exception;
};

BookSettings ReadSettings(const std::string& text) {
  try {
    return Read<BookSettings>(ParseJson(text));
  } catch (const JsonError&) {
    throw SettingsError("The book's settings can't be read", Error::Current());
  }
}

}  // namespace

void BookPlayerTemplateManager::Describe(Description<BookPlayerTemplateManager>& d) {
  using Self = BookPlayerTemplateManager;
  d.Bases<ActivityState>()
      .Field("_bookPlayerGameplayController", &Self::_bookPlayerGameplayController)
      .Field("_backButton", &Self::_backButton)
      .Inject(&Self::_keldraSharedPopupsService, &Self::_keldraUIAudioService, &Self::_activityFailedEvent,
              &Self::_bookAnalyticsService)
      .Mark(Reads<BookSettings>());
}

Task<> BookPlayerTemplateManager::Initialize() {
  _backButton->Clicked.Add({this, &BookPlayerTemplateManager::OnBackButtonPressed});
  Core::Keldra::Extensions::AsyncExtensions::DisposalCancellationTokenSource() = CancelSource();
  _activityEvents->ActivityCancelEvent->Register({this, &BookPlayerTemplateManager::Deinit});

  Error error = co_await WaitFor(OpenBook(), _lifetime).Outcome();
  if (!error || error.Is<OperationCancelledException>()) co_return;  // cancelled, it is being left already
  if (error.Is<SettingsError>()) {
    Log::Error("General Settings deserialized failed\n{0}", error.Text());
    Leave(Templates::CancelReasons::DeserializationError);
  } else {
    Log::Error("Exception in template occurred\n{0}", error.Text());
    Leave(Templates::CancelReasons::UnknownError);
  }
}

Task<> BookPlayerTemplateManager::OpenBook() {
  co_await WaitFor(_keldraUIAudioService->Initialize(), _lifetime);
  BookSettings settings = ReadSettings(_stateContainer->Configuration()->Data());
  co_await _bookPlayerGameplayController->Init(settings, {this, &BookPlayerTemplateManager::ToggleBackButton},
                                               {this, &BookPlayerTemplateManager::InvokeEndEvent},
                                               {this, &BookPlayerTemplateManager::OnStuck});
  co_await _loadingScreenActions->DismissLoadingScreen(false);
}

void BookPlayerTemplateManager::ToggleBackButton(bool turnOn) {
  auto image = _backButton->TargetGraphic();
  image->SetCatchesPointers(turnOn && !_isOver);
  Tweens::Fade(image, turnOn ? 1 : 0, BackButtonFadeTime);
}

Task<> BookPlayerTemplateManager::OnBackButtonPressed() {
  _keldraUIAudioService->Play("SFXClick");
  ToggleBackButton(false);
  return _keldraSharedPopupsService->DisplayActivityExitPopup({this, &BookPlayerTemplateManager::OnExitConfirmed},
                                                              {this, &BookPlayerTemplateManager::OnExitClosed});
}

void BookPlayerTemplateManager::Leave(const std::string& reason) {
  if (_isOver) return;
  _bookAnalyticsService->CancelActivity(reason);
  if (reason != Templates::CancelReasons::PlayerQuit) _activityFailedEvent->RaiseEvent();
  CancelState();
}

void BookPlayerTemplateManager::InvokeEndEvent() {
  EndState();
  Deinit();
}

void BookPlayerTemplateManager::Deinit() {
  _isOver = true;
  _backButton->TargetGraphic()->SetCatchesPointers(false);
  _activityEvents->ActivityCancelEvent->DeRegister({this, &BookPlayerTemplateManager::Deinit});
  _bookPlayerGameplayController->Deinit();
}

}  // namespace Ombrel::TemplatesBookPlayer
