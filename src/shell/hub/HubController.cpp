#include "shell/hub/HubController.h"

#include <algorithm>
#include <map>

#include "app/config/PlayerPrefKeys.h"
#include "app/popups/TroublePopups.h"
#include "host/assets/Assets.h"
#include "host/frame/Chance.h"
#include "host/storage/Preferences.h"
#include "host/text/RichText.h"
#include "shell/signin/SsoLoginService.h"

namespace Ombrel::Shell {

using namespace Host;

using KeldraClientInfoConfiguration::PlayerPreferenceKeys::Data::PlayerPrefKeys;

constexpr auto gameBoxAnimationTrackName = "Game Box Animation Track";

constexpr auto ExitGameMsg = "Hi {0}, are you sure you want to leave the game?";
constexpr auto NamelessPlayer = "Player";
constexpr auto ExitGameHeader = "Exit The Game";
constexpr auto ExitPopupVO = "KeldraHub_narrator_do_you_want_to_sto_s";
constexpr auto ExitNoButtonVO = "KeldraHub_narrator_no_s";
constexpr auto ExitYesButtonVO = "KeldraHub_narrator_yes_s";
constexpr auto ExitNoButtonText = "No";
constexpr auto ExitYesButtonText = "Yes";

constexpr auto BackButtonNoAnalyticsMessage = "hub_back_button_no";
constexpr auto BackButtonYesAnalyticsMessage = "Hub_back_button_yes";
constexpr auto BackButtonXAnalyticsMessage = "hub_back_button_x";
constexpr auto HubActivityLaunchAnalyticsMessage = "hub_activity_launch";
constexpr auto HubBackButtonIDAnalyticsMessage = "hub_back_button";
constexpr auto InteractionClicked = "Clicked";

static Task<> BePatient(CancelToken token) { co_await Delay(5s, token); }

static bool IsHomeschoolUser() {
  return The<Preferences>().Text(PlayerPrefKeys::PROVIDER) == SsoLoginService::HomeschoolProvider;
}

static Ref<TimelinePlayer> AnyOf(const std::vector<Ref<TimelinePlayer>>& players) {
  if (players.empty()) throw InvalidOperationException("A list of the hub's timelines is empty");
  return players[The<Chance>().Int(0, static_cast<int>(players.size()))];
}

void HubController::Describe(Description<HubController>& d) {
  using Self = HubController;
  d.Field("_avatarAttachment", &Self::_avatarAttachment)
      .Field("_hubBoxes", &Self::_hubBoxes)
      .Field("_dailyMeter", &Self::_dailyMeter)
      .Field("_backgroundMusicTimeline", &Self::_backgroundMusicTimeline)
      .Field("_ftueIntroTimeline", &Self::_ftueIntroTimeline)
      .Field("_ftueMidRollTimelines", &Self::_ftueMidRollTimelines)
      .Field("_ftueOutroTimeline", &Self::_ftueOutroTimeline)
      .Field("_welcomeBackTimelines", &Self::_welcomeBackTimelines)
      .Field("_dailyMeterTransitionInTimeline", &Self::_dailyMeterTransitionInTimeline)
      .Field("_dailyMeterFillLoopTimeline", &Self::_dailyMeterFillLoopTimeline)
      .Field("_dailyMeterTransitionOutTimeline", &Self::_dailyMeterTransitionOutTimeline)
      .Field("_dailyMeterFullTransitionOutTimeline", &Self::_dailyMeterFullTransitionOutTimeline)
      .Field("_dancePartyIntroTimelines", &Self::_dancePartyIntroTimelines)
      .Field("_dancePartyTimelines", &Self::_dancePartyTimelines)
      .Field("_activitySelectionTimeline", &Self::_activitySelectionTimeline)
      .Field("_activitySelectionLoopTimeline", &Self::_activitySelectionLoopTimeline)
      .Field("_activitySelectedTimeline", &Self::_activitySelectedTimeline);
  d.Method("SignalActivityStart", &Self::SignalActivityStart)
      .Method("SignalPauseBackgroundMusic", &Self::SignalPauseBackgroundMusic)
      .Method("SignalResumeBackgroundMusic", &Self::SignalResumeBackgroundMusic);
  d.Inject(&Self::_activityRemoteLoaderService, &Self::_activityPreloaderService, &Self::_loadingScreenActions,
           &Self::_audioService, &Self::_hubAPIProcessor, &Self::_hubEvents, &Self::_manipulativeRegistrationService,
           &Self::_userSessionService, &Self::_avatarButtonService, &Self::_popupService,
           &Self::_applicationAnalyticsService, &Self::_activityAnalyticsService, &Self::_wayBackEvent,
           &Self::_stateContainer, &Self::_stateLoaderActions);
}

// Opening

Task<> HubController::OpenOrTakeWayBack() {
  Error error = co_await Open(_lifetime).Outcome();
  if (!error || _lifetime.IsCancelled()) co_return;
  Log::Exception(error);
  _activityPreloaderService->Stop();
  _wayBackEvent->RaiseEvent(ShellState::Hub);
}

Task<> HubController::Open(CancelToken token) {
  _hubEvents->HubEnterEvent->RaiseEvent();
  _activityRemoteLoaderService->ClearStartActivityPayloadCache();
  _audioService->StopAllSounds();
  _audioService->TransitionToSnapshot(AudioService::Snapshots::Hub, 0s);

  _selectedProfile = _userSessionService->GetUserSession()->SelectedProfile();
  _hubInfo = co_await _hubAPIProcessor->Get(token);
  // The best begins at once. Each of the others goes to the front of the queue, so the second-best comes last.
  for (auto& activity : _hubInfo.Activities)
    _activityPreloaderService->QueueActivityForPreloading(activity.Cid, /*prioritize=*/true);
  co_await SetUpHub(token);
  SendRecommendationEvent();
  _loadingScreenActions->DismissLoadingScreen().Forget();

  bool isFirstTime = _hubInfo.HubEventsInfo.FtueStatus != FtueStatus::Completed;
  co_await (isFirstTime ? PlayFirstTimeSequences(token) : PlayHubSequences(token));
  SetHubInteractability(true);
  if (_hubInfo.Activities.empty()) co_return co_await OfferToTryAgain();
  _activitySelectionLoopTimeline->Play();
}

// Without an avatar button an empty hub has no other way on, so there closing the popup tries again too.
Task<> HubController::OfferToTryAgain() {
  auto popup = TroublePopups::NoActivities({this, &HubController::Reload});
  if (_avatarController) popup->CloseButtonAction = {this, &HubController::OfferAgainLater};
  return _popupService->ShowGenericPopup(popup);
}

// Time for a grown-up to leave by the avatar, but a child who closed the popup is not left in an empty meadow.
Task<> HubController::OfferAgainLater() {
  co_await Delay(8s, _lifetime);
  co_await Until([this] { return !_popupService->IsAnyPopupOpen(); }, _lifetime);
  co_await OfferToTryAgain();
}

Task<> HubController::Reload() {
  _popupService->CloseAllPopups();
  auto wayBack = _wayBackEvent;  // a failed load may have taken this scene down
  bool isEntered = co_await _stateLoaderActions->LoadState(_stateContainer->Configuration());
  if (!isEntered) wayBack->RaiseEvent(ShellState::Hub);
}

Task<> HubController::SetUpHub(CancelToken token) {
  auto [previous, current] = _hubInfo.DailyMeterInfo;
  _dailyMeter->SetEdgeGlowStrength(0);
  _dailyMeter->SetProgressPercent(previous <= current ? previous : 0);

  if (!IsHomeschoolUser()) co_await SetUpAvatarButton(token);
  for (std::size_t i = 0; i < ActivitiesAvailable(); ++i) FillBox(_hubBoxes[i], _hubInfo.Activities[i]);
  co_await WhenAny({LoadBoxArt(token), BePatient(token)});
  for (std::size_t i = 0; i < _hubBoxes.size(); ++i) {
    _hubBoxes[i]->Owner().SetActive(i < ActivitiesAvailable());
    _hubBoxes[i]->Owner().Parent()->SetActive(false);
  }
  CenterBoxes();
}

void HubController::CenterBoxes() {
  if (_hubInfo.Activities.empty()) return;
  auto placeOf = [this](std::size_t box) { return _hubBoxes[box]->Owner().Parent(); };
  const std::size_t count = ActivitiesAvailable();
  const Vector3 shift = (placeOf(_hubBoxes.size() - 1)->LocalPosition() - placeOf(count - 1)->LocalPosition()) / 2.0f;
  for (std::size_t i = 0; i < count; ++i) placeOf(i)->SetLocalPosition(placeOf(i)->LocalPosition() + shift);
}

Task<> HubController::SetUpAvatarButton(CancelToken token) {
  _avatarController = co_await WaitFor(
      _avatarButtonService->CreateAndConfigureAvatarButton(_avatarAttachment, _selectedProfile), token);
  _avatarController->StudentButton->Clicked.Add({this, &HubController::OnBackButton});
  _avatarController->StudentButton->SetInteractable(false);
}

void HubController::FillBox(Ref<HubBox> box, const ActivityInfo& activity) {
  box->SetManipulative(_manipulativeRegistrationService->RegisterSceneObjectAsManipulative(Ref(&box->Owner())));
  box->SetCid(activity.Cid);
  box->AddressableKey = activity.BoxArtAddressableKey;
  box->BoxType = activity.ActivityType;
  if (!activity.CatalogUrls.empty()) box->CatalogUrl = activity.CatalogUrls.front();
  box->SetInteractable(false);
  box->AddListener({this, &HubController::OnBoxClick});
}

// The catalogues load side by side, so that one that stalls holds up no other. The hub may open before the last.
Task<> HubController::LoadBoxArt(CancelToken token) {
  std::map<std::string, std::vector<Ref<HubBox>>> boxes;
  for (std::size_t i = 0; i < ActivitiesAvailable(); ++i) boxes[_hubBoxes[i]->CatalogUrl].push_back(_hubBoxes[i]);
  std::vector<Task<>> loads;
  for (auto& [catalogUrl, sharing] : boxes) loads.push_back(LoadArtOf(sharing, token));
  co_await WhenAll(std::move(loads));
}

Task<> HubController::LoadArtOf(std::vector<Ref<HubBox>> boxes, CancelToken token) {
  for (auto& box : boxes) {
    if (box->CatalogUrl.empty()) {
      Log::Error("Box art catalog URL for {0} was not provided - using default.", box->Cid());
      continue;
    }
    Error error = co_await box->LoadAndSetBoxArt().Outcome();
    token.ThrowIfCancelled();
    if (error) Log::Error("Box art for {0} failed to load - using default. {1}", box->Cid(), error.Message());
    box->SetInteractable(_isInteractable);
  }
}

void HubController::SendRecommendationEvent() {
  std::vector<std::string> received, displayed;
  for (auto& activity : _hubInfo.Activities) received.push_back(activity.Cid);
  for (auto& box : _hubBoxes) displayed.push_back(box->Cid());
  _activityAnalyticsService->DispatchActivityRecommendationAnalyticsEvent(
      received, displayed, _hubInfo.AdaptiveInfo.NodeMap, ToUpper(NameOf(_hubInfo.HubEventsInfo.FtueStatus)));
}

std::size_t HubController::ActivitiesAvailable() const {
  return std::min(_hubInfo.Activities.size(), _hubBoxes.size());
}

void HubController::SetHubInteractability(bool interactable) {
  _isInteractable = interactable;
  for (std::size_t i = 0; i < ActivitiesAvailable(); ++i) _hubBoxes[i]->SetInteractable(interactable);
  if (_avatarController) _avatarController->StudentButton->SetInteractable(interactable);
}

// Sequences

Task<> HubController::PlayFirstTimeSequences(CancelToken token) {
  _dailyMeter->Owner().SetActive(false);
  auto status = _hubInfo.HubEventsInfo.FtueStatus;
  if (status == FtueStatus::Intro || status == FtueStatus::InProgress) {
    co_await PlayTimelineAsync(status == FtueStatus::Intro ? _ftueIntroTimeline : AnyOf(_ftueMidRollTimelines), token);
    co_await PlayTimelineAsync(_activitySelectionTimeline, token);
  } else if (status == FtueStatus::Outro) {
    co_await PlayTimelineAsync(_ftueOutroTimeline, token);
  }
}

Task<> HubController::PlayHubSequences(CancelToken token) {
  co_await PlayTimelineAsync(AnyOf(_welcomeBackTimelines), token);
  if (_hubInfo.DailyMeterInfo.CurrentPercentage > _hubInfo.DailyMeterInfo.PreviousPercentage)
    co_await FillDailyMeter(token);
  co_await PlayTimelineAsync(_activitySelectionTimeline, token);
}

Task<> HubController::FillDailyMeter(CancelToken token) {
  auto [previous, current] = _hubInfo.DailyMeterInfo;
  co_await PlayTimelineAsync(_dailyMeterTransitionInTimeline, token);
  _dailyMeterFillLoopTimeline->Play();
  co_await _dailyMeter->UpdateProgressAsync(current, token);
  token.ThrowIfCancelled();
  _dailyMeterFillLoopTimeline->Stop();

  if (current >= DailyMeter::Full && previous < DailyMeter::Full) {
    _dailyMeterFullTransitionOutTimeline->Play();
    co_await PlayTimelineAsync(AnyOf(_dancePartyIntroTimelines), token);
    co_await PlayTimelineAsync(AnyOf(_dancePartyTimelines), token);
  } else {
    co_await PlayTimelineAsync(_dailyMeterTransitionOutTimeline, token);
  }
}

Task<> HubController::PlayTimelineAsync(Player player, CancelToken token) {
  player->Play();
  return player->UntilStopped(token);
}

// Starting an activity

Task<> HubController::Launch(Ref<HubBox> box) {
  _activityPreloaderService->Stop();
  SetHubInteractability(false);
  ReportClick(HubActivityLaunchAnalyticsMessage);
  _activitySelectionLoopTimeline->Stop();

  for (auto& track : _activitySelectedTimeline->Timeline()->AllTracks())
    if (track->Name == gameBoxAnimationTrackName) _activitySelectedTimeline->Bind(*track, &box->Owner());
  _activitySelectedTimeline->Play();
  co_await WaitFor(_selectionAnimationCompleted.Task(), _lifetime);

  // Where the start fails, the loader has logged why and taken the way back.
  Error error = co_await _activityRemoteLoaderService->LoadAndStartActivity(box->Cid()).Outcome();
  if (!error) The<Assets>().UnloadUnused().Forget();
}

// Leaving

// The popup takes a moment to load. Meanwhile no box can be touched, and Nibbet doesn't ask for one.
Task<> HubController::OnBackButton() {
  SetHubInteractability(false);
  _activitySelectionLoopTimeline->Pause();
  ReportClick(HubBackButtonIDAnalyticsMessage);
  auto popup = Make<GenericPopupConfigData>();
  popup->HeaderText = ExitGameHeader;
  const std::string name = _selectedProfile->Name();
  popup->BodyText = Format(ExitGameMsg, name.empty() ? NamelessPlayer : RichText::Escape(name));
  popup->PopupIconDefaultImage = PopupIconImage::Global_Leaving;
  popup->PopupVoiceOverAddressableKey = ExitPopupVO;
  popup->CloseButtonAction = [self = Ref(this)] { self->StayAndPlay(BackButtonXAnalyticsMessage); };
  popup->PopupButtonDataList = {
      {.ButtonColor = PopupButtonColor::Gray,
       .ButtonIcon = PopupButtonIcon::Cross,
       .ButtonAction = [self = Ref(this)] { self->StayAndPlay(BackButtonNoAnalyticsMessage); },
       .ButtonOverrideText = ExitNoButtonText,
       .ButtonVoiceOverAddressableKey = ExitNoButtonVO},
      {.ButtonColor = PopupButtonColor::Blue,
       .ButtonIcon = PopupButtonIcon::Check,
       .ButtonAction = {this, &HubController::StopAndLeave},
       .ButtonOverrideText = ExitYesButtonText,
       .ButtonVoiceOverAddressableKey = ExitYesButtonVO}};
  if (Error error = co_await _popupService->ShowGenericPopup(popup).Outcome()) {
    GoOnOffering();
    error.Throw();
  }
}

void HubController::StopAndLeave() {
  ReportClick(BackButtonYesAnalyticsMessage);
  _activityPreloaderService->Stop();
  _hubEvents->HubExitEvent->RaiseEvent();
}

void HubController::StayAndPlay(const char* clicked) {
  ReportClick(clicked);
  GoOnOffering();
}

void HubController::GoOnOffering() {
  SetHubInteractability(true);
  _activitySelectionLoopTimeline->Resume();
}

void HubController::ReportClick(const char* elementId) {
  _applicationAnalyticsService->DispatchElementInteractEvent(elementId, InteractionClicked, {}, {});
}

}  // namespace Ombrel::Shell
